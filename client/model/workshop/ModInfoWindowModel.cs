using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Workshop;

public interface IModInfoWindowModel
{
    IReadOnlyModelItem<IModItem?> Item { get; }
    IReadOnlyModelItem<IReceipt?> Receipt { get; }
    IReadOnlyModelItem<bool> CanDoAction { get; }

    void DoAction();
    void TutorBackToEquipmentCraft();
    void Close();
}

public interface IModInfoWindowModelInternal
{
    void SetItem(IModItem modItem);
    void SetReceipt(IReceipt receipt);
    void SetIndex(int value);
}

/// <summary>Shows either a mod that can be put into a slot, or the recipe of a mod.</summary>
public sealed class ModInfoWindowModel(
    INestedStateMachine windows, IEquipmentCraftWindowModel equipmentCraft, ICraftWindowModel itemCraft, IWallet wallet)
    : IModInfoWindowModel, IModInfoWindowModelInternal
{
    private readonly ModelItemWithoutCheck<IModItem?> shownItem = new(null);
    private readonly ModelItemWithoutCheck<IReceipt?> shownReceipt = new(null);
    private readonly ModelItem<bool> canDoAction = new(false);
    private int index;

    public IReadOnlyModelItem<IModItem?> Item => shownItem;
    public IReadOnlyModelItem<IReceipt?> Receipt => shownReceipt;
    public IReadOnlyModelItem<bool> CanDoAction => canDoAction;

    public void SetIndex(int value) => index = value;

    public void SetItem(IModItem modItem)
    {
        shownReceipt.Set(null);
        shownItem.Set(modItem);
        canDoAction.Set(true);
    }

    public void SetReceipt(IReceipt receipt)
    {
        shownItem.Set(null);
        shownReceipt.Set(receipt);
        canDoAction.Set(receipt.Unlocked.Value);
    }

    public void DoAction()
    {
        if (!canDoAction) return;

        if (shownItem.Value is { } mod)
        {
            if (wallet.CanPay(new HeldItemPriceUnit(mod, 1))) equipmentCraft.SetMod(index, mod.Key);
            windows.Event(ModInfoState.ShowEquipmentCraft);
        }
        else
        {
            itemCraft.SetReceipt(shownReceipt.Value!);
            windows.Event(ModInfoState.ShowCraft);
        }
    }

    public void TutorBackToEquipmentCraft() => windows.Event(ModInfoState.ShowEquipmentCraft);

    public void Close() => windows.Event(ClosableState.CloseButton);
}
