using Brassfold.Cinderlot.Lib.Storage;
using Brassfold.Cinderlot.Model.Fsm.Battle;
using Brassfold.Cinderlot.View.Battle;

namespace Cinderlot.Client.View.Tests.Battle;

/// <summary>The base class of tests on a visible battlefield that the player can click.</summary>
public abstract class BattleScreen : IDisposable
{
    protected BattleScreen(int level = 10, IStuff? world = null)
    {
        Game = TestClient.Watch(seed => seed.Veteran().Squad(level), world);
        Field = new TestBattle(Game);
    }

    protected TestClient Game { get; }

    protected TestBattle Field { get; }

    protected Stage Stage => Game.Stage;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T[] Shown<T>() where T : Component => [.. Stage.Views<T>().Where(view => view.IsShown())];

    protected void Press(Component target)
    {
        Stage.Click(target);
        Stage.RunFor(0.2);
    }

    /// <summary>Runs until the player must act. Returns false if the battle is over.</summary>
    protected bool NextTurn()
    {
        Game.RunUntil(() => Game.Window is UserSelectSkillState || Field.IsDecided);
        Stage.RunFor(0.1);
        return !Field.IsDecided;
    }

    /// <summary>Selects the first skill for which the player must choose a target of this kind.</summary>
    protected SkillView Choose(SkillTargetEnum target)
    {
        SkillView skill = Shown<SkillView>().First(button => button.CurrentSkill.SkillTarget == target && button.CurrentSkill.NeedsTarget);
        Press(skill);
        return skill;
    }
}
