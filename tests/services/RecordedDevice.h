#pragma once
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/device/Device.h"

// A device that can do everything, and writes down what it is asked for.
struct RecordedDevice {
  std::vector<std::string> calls;
  bool canMail = true, canTweet = true, isLoggedIn = false;
  ReminderService* reminders = nullptr;
  ShareService* sharing = nullptr;
  std::map<std::string, std::function<std::string()>> offers;  // to the page around the game
  ReminderService::Answer answer;                              // to the question asked last

  Device make() {
    Device device;
    device.reports = std::make_unique<Reports>(*this);
    device.reminders = std::make_unique<Reminders>(*this);
    device.browser = std::make_unique<Pages>(*this);
    device.sharing = std::make_unique<Sharing>(*this);
    device.ratings = std::make_unique<Ratings>(*this);
    device.page = std::make_unique<Host>(*this);
    reminders = device.reminders.get();
    sharing = device.sharing.get();
    return device;
  }

 private:
  template <class Service>
  struct Recorded : Service {
    RecordedDevice& record;
    explicit Recorded(RecordedDevice& to) : record(to) {}
    bool isSupported() const override { return true; }
    void write(const std::string& call) { record.calls.push_back(call); }
  };
  struct Reports : Recorded<ReportService> {
    using Recorded::Recorded;
    void createTracker(const std::string& id) override { write("tracker " + id); }
    void report(const std::string& kind, const nlohmann::ordered_json& fields) override {
      write(kind + " " + fields.dump());
    }
  };
  struct Reminders : Recorded<ReminderService> {
    using Recorded::Recorded;
    void schedule(const Reminder& reminder) override {
      write("remind " + std::to_string(reminder.id) + " in " + std::to_string(reminder.delay) +
            (reminder.isWeekly ? " weekly" : " once") + ": " + reminder.message + " (" +
            std::to_string(reminder.extra.coins) + " " + reminder.extra.name + ")");
    }
    void cancel(int id) override { write("cancel " + std::to_string(id)); }
    void ask(const TextQuestion& question, const Answer& answer) override {
      write("ask " + question.title);
      record.answer = answer;
    }
  };
  struct Pages : Browser {
    RecordedDevice& record;
    explicit Pages(RecordedDevice& to) : record(to) {}
    void open(const std::string& address) override { record.calls.push_back("page " + address); }
  };
  struct Sharing : Recorded<ShareService> {
    using Recorded::Recorded;
    bool canMail() const override { return record.canMail; }
    void mail(const Message& mail) override { write("mail " + mail.subject + ": " + mail.text); }
    bool canTweet() const override { return record.canTweet; }
    void tweet(const Message& message) override { write("tweet " + message.text); }
    void joinNetwork(const std::string& appId) override { write("join " + appId); }
    bool isLoggedIn() const override { return record.isLoggedIn; }
    void logIn(const std::string& permissions) override { write("log in " + permissions); }
    void post(const Post& post) override { write("post " + post.name + ", " + post.description); }
  };
  struct Host : HostPage {
    RecordedDevice& record;
    explicit Host(RecordedDevice& to) : record(to) {}
    void offer(const std::string& operation, const std::function<std::string()>& answer) override {
      record.offers[operation] = answer;
    }
  };
  struct Ratings : Recorded<RatingService> {
    using Recorded::Recorded;
    void configure(const Prompt& prompt) override {
      write("rating of " + prompt.appId + ": " + prompt.message);
    }
    void countEvent() override { write("rating event"); }
    void showRatings() override { write("rating page"); }
  };
};
