using Brassfold.Common.Model.SimpleFsm;

namespace Brassfold.Cinderlot.Model.Battle;

/// <summary>The members of a creature that its states use.</summary>
public interface IFightCreatureModelInternal
{
    bool MarkAsTargetValue { set; }

    void SetCreatureAsTarget();

    void ShowCreatureInfo();
}

/// <summary>Decides what a click on a creature does.</summary>
public abstract class FightCreatureState(IFightCreatureModelInternal creature) : SimpleState
{
    public static EventArgs ToIdle { get; } = new("to_idle");
    public static EventArgs ClickOncharacter { get; } = new("click_on_character");
    public static EventArgs MakeAsPotentialTarget { get; } = new("to_potential_target");

    protected IFightCreatureModelInternal Creature => creature;
}

/// <summary>In this state, a click on the creature opens its info window.</summary>
public sealed class IdleState(IFightCreatureModelInternal creature) : FightCreatureState(creature)
{
    public override void OnEnter() => Creature.MarkAsTargetValue = false;

    public override Type Event(EventArgs args)
    {
        if (args.Is(ClickOncharacter)) Creature.ShowCreatureInfo();
        return args.Is(MakeAsPotentialTarget) ? typeof(PotentialTargetState) : typeof(IdleState);
    }
}

/// <summary>In this state, a click on the creature uses the selected skill on it.</summary>
public sealed class PotentialTargetState(IFightCreatureModelInternal creature) : FightCreatureState(creature)
{
    public override void OnEnter() => Creature.MarkAsTargetValue = true;

    public override Type Event(EventArgs args)
    {
        if (args.Is(ClickOncharacter)) Creature.SetCreatureAsTarget();
        return args.Is(ClickOncharacter) || args.Is(ToIdle) ? typeof(IdleState) : typeof(PotentialTargetState);
    }
}
