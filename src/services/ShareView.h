#pragma once
#include <string>

#include "engine/display/View.h"

class Assets;
class Browser;
class LumarixTheme;
class RatingService;
struct ServiceConfiguration;
struct ShareRequest;

// The ways to tell others about the game, or to rate it, as far as there are pages for it. Whoever opens it
// slides it in, and out again at "closeShareMenu". What the device has to say about a request lies over it.
class ShareView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Assets* assets_ = nullptr;
  Browser* browser_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  RatingService* ratings_ = nullptr;
  ServiceConfiguration* settings_ = nullptr;
  std::shared_ptr<View> message_;

  void addButton(const std::string& picture, double x, void (ShareView::*pressed)());
  void openSocialPage();
  void mail();
  void tweet();
  void show(const std::string& message);
  void removeMessage();
  void close();
  ShareRequest request() const;
};
