using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <inheritdoc cref="IItemReforgeModel"/>
public sealed class ItemReforgeModel(
    INestedStateMachine windows, IWarehouseModel warehouse, IClient client, IWallet wallet, TimeProvider clock)
    : IItemReforgeModel
{
    // The delay gives the result window time to open before its values change.
    private static readonly TimeSpan ResultDelay = TimeSpan.FromMilliseconds(300);

    private readonly PendingRequest repeatInProgress = new(client);
    private readonly ModelItem<bool> isCanPayPrice = new(false);
    private IItemInfoWindowModel itemWindow = null!;
    private IItemReforgePriceItem[] prices = [];
    private INaniteItem? shownNanite;

    public event Action? OnItemChange;
    public event Action? OnReforgeStarted;
    public event Action? OnReforgeReceived;

    public IEquipmentItem? Item { get; private set; }
    public INaniteItem? SelectedNanite { get; private set; }
    public IPrice? Price { get; private set; }
    public IReadOnlyList<INaniteItem> NaniteItems { get; private set; } = [];
    public IReadOnlyModelItem<bool> RepeatInProgress => repeatInProgress;
    public IReadOnlyModelItem<bool> IsCanPayPrice => isCanPayPrice;

    public bool IsCanPayPrices => Price is not null && FindNanite() is not null && wallet.CanPay(Price) && warehouse.Items.Contains(Item);

    [Inject]
    public void Initialize(IItemInfoWindowModel itemInfoWindowModel)
    {
        itemWindow = itemInfoWindowModel;
        wallet.OnBecameDirty += UpdateCanPay;
    }

    public void InitPrices(IEnumerable<IItemReforgePriceItem> entries)
    {
        prices = [.. entries];
        repeatInProgress.Set(false);
    }

    public void SetNaniteKeys(IEnumerable<INaniteItem> nanites) => NaniteItems = [.. nanites];

    public void SetItem(IEquipmentItem item)
    {
        Item = item;
        Price = Array.Find(prices, row => row.Key == item.ReforgeRecipe && row.Rarity == item.Rarity)?.Price;
        Select(null);
    }

    public void OpenNaniteSelector() => windows.Event(ItemReforgeState.SelectNanite);

    public void OpenFilter() => windows.Event(SelectNaniteState.OpenFilter);

    public void NaniteSelected(INaniteItem nanite)
    {
        // This nanite is only displayed, not selected. If the player goes back without selecting it, the reforge uses the previous nanite.
        shownNanite = nanite;
        itemWindow.SetNaniteSelectItem(nanite);
        windows.Event(SelectNaniteState.NaniteSelected);
    }

    public void NaniteUsed()
    {
        Select(shownNanite);
        windows.Event(ItemInfoState.ShowItemReforge);
    }

    public void ReforgeButtonClick()
    {
        if (repeatInProgress || !IsCanPayPrices) return;

        windows.Event(ItemReforgeState.Reforge);
        Reforge().ContinueWithCallbacks(null);
    }

    public void RepeatButton()
    {
        if (repeatInProgress) return;

        if (IsCanPayPrices) Reforge().ContinueWithCallbacks(null);
        else windows.Event(ItemReforgeResultState.CannotRepeat);
    }

    public void Close() => windows.Event(ClosableState.CloseButton);

    public void CloseButton() => Close();

    /// <summary>Finds the selected nanite by its key, because its stack may have been used up and replaced by a new one.</summary>
    private IItem? FindNanite() => SelectedNanite is { } chosen ? warehouse.Items.FirstOrDefault(item => item.Key == chosen.Key) : null;

    private void Select(INaniteItem? nanite)
    {
        SelectedNanite = nanite;
        UpdateCanPay();
        OnItemChange?.Invoke();
    }

    private void UpdateCanPay() => isCanPayPrice.Set(IsCanPayPrices);

    private async Task Reforge()
    {
        OnReforgeStarted?.Invoke();
        using (BusyFlag.Raise(repeatInProgress))
        {
            await Task.Delay(ResultDelay, clock);
            if (!IsCanPayPrices) return;

            using (wallet.Reserve(Price!)) await client.Session.ReforgeItemAsync(Item!.Id, FindNanite()!.Id, Price!);
            OnReforgeReceived?.Invoke();
        }
    }
}
