using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.BattleAnalyzer;

namespace Brassfold.Cinderlot.Model.Installers;

public sealed partial class GameModelInstaller
{
    private void InstallBattle()
    {
        Bind<BattleModel>().AsAllContracts();
        Bind<StepQueueModel>().AsAllContracts();
        Bind<CharInfoWindowModel>().AsAllContracts();
        Bind<CombatSpeedModel>().AsAllContracts().AtStart();
        Bind<BattleAnalyzerModel>().AsAllContracts();
    }
}
