namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IMainState : INestedState;

public interface IBlacksmithInfoState : INestedState;

public interface IWorkshopUpgradeState : INestedState;

/// <summary>A screen that shows the levels of the workshop and of its blacksmith.</summary>
public abstract class MainState : ClosableState, IMainState, ITutorialState
{
    public static EventArgs ShowBlacksmithInfo { get; } = new("workshop_showblacksmithinfo");
    public static EventArgs ShowWorkshopUpgrade { get; } = new("workshop_showworkshopupgrade");

    public override ITransition<IState>? Event(EventArgs args)
    {
        if (args.Is(ShowBlacksmithInfo)) return Open<BlacksmithInfoState>();

        return args.Is(ShowWorkshopUpgrade) ? Open<WorkshopUpgradeState>() : base.Event(args);
    }
}

/// <summary>The blacksmith's bonuses.</summary>
public sealed class BlacksmithInfoState : WorkshopWindowState<HubState>, IBlacksmithInfoState;

/// <summary>What the next level of the workshop brings.</summary>
public sealed class WorkshopUpgradeState : WorkshopWindowState<HubState>, IWorkshopUpgradeState;
