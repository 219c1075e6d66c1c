namespace Brassfold.Cinderlot.Model.Fsm.Shop;

public interface IVendorInfoState : INestedState;

/// <summary>Shows the trader's level and bonuses.</summary>
public sealed class VendorInfoState : PopupState, IVendorInfoState
{
    protected override ITransition<IState> GetBackTransition() => base.GetBackTransition() ?? new Transition<ShopEntryState>();
}
