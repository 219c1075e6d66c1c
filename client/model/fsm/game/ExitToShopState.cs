namespace Brassfold.Cinderlot.Model.Fsm;

/// <summary>Leaves a place for the shop, at the tab that its entry names.</summary>
public class ExitToShopState(ModifiableEntryEventArgs exitEvent) : ExitState(exitEvent)
{
    public override void OnEnter(Args? args)
    {
        if (args is EntryArgs tab) exitEvent.SetEntryArgId(tab.Id);
        base.OnEnter(args);
    }
}
