#include "Shell.h"

#include "engine/wiring/Container.h"
#include "frontend/CoverScreens.h"
#include "frontend/SavesNotices.h"
#include "media/TextureAtlasMobileController.h"
#include "shell/ApplicationStateController.h"
#include "shell/ConfigBean.h"
#include "shell/GameViews.h"
#include "shell/Hub.h"
#include "shell/LoadingMediator.h"
#include "shell/LoadingTipsModel.h"
#include "shell/MenuPanels.h"
#include "shell/NavigationController.h"
#include "shell/StartupCommands.h"
#include "shell/TransitionGameAnimationMediator.h"
#include "words/SystemEvent.h"

void addShell(Container& wiring) {
  wiring.bean<GameViews>();
  wiring.bean<LoadingTipsModel>();
  wiring.bean<TransitionGameAnimationMediator>();
  wiring.bean<NavigationController>();
  wiring.bean<LoadingMediator>();
  wiring.bean<SavesNotices>();
  wiring.bean<TextureAtlasMobileController>();
  wiring.bean<GameBackGroundMediator>();
  wiring.bean<CoverScreens>();
  wiring.bean<MenuPanels>();
  wiring.bean<ApplicationStateController>();
  wiring.bean<ConfigBean>();
  wiring.command<AssetsLoadedResourceSetupCommand>(SystemEvent::SETUP_ASSET_RESOURCES);
  wiring.command<GlimraAssetsInitMobileCommand>(SystemEvent::GLIMRA_ASSETS_INIT_MOBILE);
}
