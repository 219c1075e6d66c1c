using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.ViewModel;

public interface IPriceItemViewModel
{
    IReadOnlyModelItem<IPrice?> Price { get; }
    IReadOnlyModelItemList<IPriceUnitViewModel> PriceUnits { get; }
    IReadOnlyModelItem<bool> CanPayPrice { get; }

    /// <summary>How many times the player can pay the whole price.</summary>
    IReadOnlyModelItem<int> AvailableAmount { get; }

    /// <summary>Whether the player has too few of a crafting material in the price.</summary>
    IReadOnlyModelItem<bool> LacksMaterials { get; }

    /// <summary>
    /// Whether the player has enough crafting materials, but too little scrap, parts or electronics. He can get more of these by
    /// disassembling items.
    /// </summary>
    IReadOnlyModelItem<bool> LacksScrap { get; }
}

/// <summary>View-model of a price. It is updated when the player's wallet changes. The caller of the factory must dispose it.</summary>
public sealed class PriceItemViewModel : BaseBindable, IPriceItemViewModel
{
    private readonly ModelItemWithoutCheck<IPrice?> price = new(null);
    private readonly ModelItemList<PriceUnitViewModel> priceUnits = [];
    private readonly ModelItem<bool> canPayPrice = new(false);
    private readonly ModelItem<int> availableAmount = new(0);
    private readonly ModelItem<bool> lacksMaterials = new(false);
    private readonly ModelItem<bool> lacksScrap = new(false);
    private readonly IWallet wallet;

    public PriceItemViewModel(IWallet wallet)
    {
        this.wallet = wallet;
        wallet.OnBecameDirty += UpdateAvailabilityPrice;
        priceUnits.BindToRemoveItem(unit => unit.Dispose());
    }

    public IReadOnlyModelItem<IPrice?> Price => price;

    public IReadOnlyModelItemList<IPriceUnitViewModel> PriceUnits => priceUnits;

    public IReadOnlyModelItem<bool> CanPayPrice => canPayPrice;

    public IReadOnlyModelItem<int> AvailableAmount => availableAmount;

    public IReadOnlyModelItem<bool> LacksMaterials => lacksMaterials;

    public IReadOnlyModelItem<bool> LacksScrap => lacksScrap;

    public void SetPrice(IPrice? newPrice)
    {
        price.Set(newPrice);
        priceUnits.Set([.. (newPrice?.PriceUnits ?? []).Select(unit => PriceUnitViewModel.GetPriceUnitViewModel(unit, wallet))]);
        UpdateAvailabilityPrice();
    }

    /// <summary>Shows the price of the source and its later changes.</summary>
    public PriceItemViewModel Follow(IReadOnlyModelItem<IPrice?> source)
    {
        Bind(source, SetPrice);
        return this;
    }

    public override void Dispose()
    {
        base.Dispose();
        foreach (PriceUnitViewModel unit in priceUnits) unit.Dispose();
        wallet.OnBecameDirty -= UpdateAvailabilityPrice;
    }

    private void UpdateAvailabilityPrice()
    {
        int times = 0;
        canPayPrice.Set(price.Value is { } shown && wallet.CanPay(shown, out times));
        availableAmount.Set(times);
        lacksMaterials.Set(price.Value?.PriceUnits.OfType<ICraftItemPriceUnit>().Any(unit => !wallet.CanPay(unit)) == true);
        lacksScrap.Set(!lacksMaterials.Value && price.Value?.PriceUnits.OfType<IResourcePriceUnit>().Any(unit =>
            unit.ResourceType is ResourceEnum.Scrap or ResourceEnum.Parts or ResourceEnum.ElectronicParts && !wallet.CanPay(unit)) == true);
    }
}
