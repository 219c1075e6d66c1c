using Brassfold.Cinderlot.Model.DailyQuests;
using Brassfold.Cinderlot.Model.Downtown;
using Brassfold.Cinderlot.Model.Films;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Quests;
using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallDowntown()
    {
        // The models are updated in this order. The model that opens pop-ups must come before the tutorials. Otherwise, a tutorial would be
        // visible below a pop-up for one frame.
        Bind<AccessibilityStatesModel>().AsAllContracts().AtStart();
        Bind<TutorialModel>().AsAllContracts();
        Bind<TutorialAnalyticsModel>().AsSelf().AtStart();
        Bind<DowntownModel>().AsAllContracts();
        Bind<QuestManager>().AsAllContracts();
        Bind<NoteFactory>().AsSelf();
        Bind<DailyQuestsModel>().AsAllContracts();
        Bind<IMessageWithPriceModel, MessageWithPriceModel>();
        Bind<FilmLibrary>().AsSelf();
        Bind<Projector>().AsAllContracts().AsSelf();
        Bind<OxmireAds>().AsAllContracts();
        Bind<AdCooldownModelInternal>().AsAllContracts();
        Bind<PlayerInfoModel>().AsAllContracts();
        Bind<PlayerNameConfigModel>().AsAllContracts();
        Bind<CountryDefinitionModel>().AsAllContracts();
        Bind<SettingsModel>().AsAllContracts();
        Bind<SoundSettingsInitializerModel>().AsSelf().AtStart();
        Bind<RateUsModel>().AsAllContracts();
        Bind<PromocodeModel>().AsAllContracts();
        Bind<ITest, Test>();
    }
}
