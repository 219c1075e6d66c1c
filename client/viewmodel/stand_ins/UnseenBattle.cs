using Brassfold.Cinderlot.Model.Battle;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.ViewModel.Arena;
using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.ViewModel.StandIns;

/// <summary>Plays the part of the missing battle screen: the heroes follow their tactics, and nobody waits for portraits.</summary>
public sealed class UnseenBattle(
    IMainStateMachine places,
    INestedStateMachine windows,
    IBattleModel battle,
    IVictoryViewModel victory,
    IDefeatViewModel defeat,
    IBattleResult arenaResult) : ITickable
{
    private readonly ModelItem<bool> isRunning = new(false);

    public IReadOnlyModelItem<bool> IsRunning => isRunning;

    /// <summary>Lets the fight run, or leaves one that has ended. Nobody can walk out of it sooner.</summary>
    public void GoOn()
    {
        if (victory.IsActive.Value) victory.Close();
        else if (defeat.IsActive.Value) defeat.Close();
        else if (arenaResult.IsActive.Value) arenaResult.Close();
        else isRunning.Set(true);
    }

    public void Tick()
    {
        if (!isRunning.Value) return;

        if (places.CurrentState is not BattleState) isRunning.Set(false);
        else if (windows.CurrentState is UpdateQueueViewState) battle.QueueUpdateIsOver();
        else if (windows.CurrentState is UserSelectSkillState && battle.CurrentActiveCreature.Value is IFightHeroCreatureModel hero)
        {
            hero.SetAutoBattle(true);
            battle.ChangeCreatureAutoBattleFlag(true, hero);
        }
    }
}
