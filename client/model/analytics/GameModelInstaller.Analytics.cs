using Brassfold.Cinderlot.Model.Analytics;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallAnalytics()
    {
        Bind<ZelkorAdapter>().AsAllContracts();
        Bind<AppsflyerConversionData>().AsAllContracts();
        Bind<PubTimerModel>().AsAllContracts();
        Bind<VantorelleEventHandler>().AsAllContracts();
        Bind<CrashReports>().AsAllContracts().AtStart();
        Bind<CrashObserver>().AsAllContracts().AsSelf().AtStart();
        Bind<AnalyticsStart>().AsSelf().AtStart();
    }

    private sealed class AnalyticsStart
    {
        public AnalyticsStart(IReadOnlyList<IOxmireAnalytics> adapters) => OxmireAnalytics.Init(adapters);
    }
}
