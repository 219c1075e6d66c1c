namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Leaves the town or a building for the shop, and opens the tab that the entry arguments contain.</summary>
public class ExitToShopState(ModifiableEntryEventArgs exitEvent) : ExitState(exitEvent)
{
    public override void OnEnter(Args? args)
    {
        if (args is EntryArgs tab) exitEvent.SetEntryArgId(tab.Id);
        base.OnEnter(args);
    }
}
