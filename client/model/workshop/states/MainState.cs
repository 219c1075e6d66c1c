namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IMainState : INestedState;

public interface IBlacksmithInfoState : INestedState;

public interface IWorkshopUpgradeState : INestedState;

/// <summary>Base class of the windows that show the levels of the workshop and of its blacksmith.</summary>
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

/// <summary>The window that lists the blacksmith's bonuses.</summary>
public sealed class BlacksmithInfoState : WorkshopWindowState<HubState>, IBlacksmithInfoState;

/// <summary>The window that shows the unlocks and the price of the next workshop level.</summary>
public sealed class WorkshopUpgradeState : WorkshopWindowState<HubState>, IWorkshopUpgradeState;
