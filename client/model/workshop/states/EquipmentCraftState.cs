using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.Model.Fsm.Workshop;

public interface IEquipmentCraftState : INestedState;

public interface IRaritySelectState : INestedState;

/// <summary>The window in which the player configures and crafts a piece of equipment.</summary>
public sealed class EquipmentCraftState(IEquipmentCraftWindowModelInternal craftWindow)
    : WorkshopWindowState<DrawingsState>, IEquipmentCraftState, ITutorialState
{
    public static EventArgs ShowRaritySelect { get; } = new("workshop_showrarityselect");
    public static EventArgs ShowCraftResult { get; } = new("workshop_showcraftresult");
    public static EventArgs ShowModSelect { get; } = new("workshop_showmodselect");

    public override Type GetPendingStateType() => typeof(DrawingsState);

    public override ITransition<IState>? Event(EventArgs args)
    {
        // The mods are released here and not in the model's Close method, because the back key does not call that method.
        if (args.Is(CloseButton)) craftWindow.ReleaseMods();

        if (args.Is(ShowRaritySelect)) return Open<RaritySelectState>();
        if (args.Is(ShowCraftResult)) return Open<CraftResultState>(typeof(DrawingsState), 1);

        return args.Is(ShowModSelect) ? Open<ModSelectState>() : base.Event(args);
    }
}

/// <summary>The window in which the player selects the rarity of the equipment.</summary>
public sealed class RaritySelectState : WorkshopWindowState<EquipmentCraftState>, IRaritySelectState;
