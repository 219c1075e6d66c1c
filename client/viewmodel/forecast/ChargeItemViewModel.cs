using Brassfold.Cinderlot.Model.BattleAnalyzer;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.BattleAnalyzer;

public interface IChargeItemViewModel : ICellContentIconViewModel, ICellContentRarityViewModel, ICellContentQuantityViewModel,
    ICellContentChargeTimeViewModel, ICellContentChargeItemClickViewModel
{
    string Key { get; }
}

/// <summary>A charge item. The player can use it if he owns it, or buy it otherwise.</summary>
public sealed class ChargeItemViewModel(IChargeItemModel chip, Action<IChargeItemModel> use, Action<IChargeItemModel> buy)
    : BaseBindable, IChargeItemViewModel
{
    private readonly ModelItem<bool> itemExist = new(false);
    private readonly ModelItem<bool> isActive = new(false);
    private readonly ModelItem<int> quantity = new(0);

    public string Key => chip.Key;
    public RarityEnum Rarity => chip.Rarity;
    public int BuyoutCost => chip.BuyoutCost;
    public int Time => chip.BonusTime;
    public string IconSpritePath => "Textures/Inventory/" + chip.GraphicsKey;
    public IReadOnlyModelItem<bool> ItemExist => itemExist;
    public IReadOnlyModelItem<bool> IsActive => isActive;
    public IReadOnlyModelItem<int> Quantity => quantity;
    public bool IsHideZeroQuantity => false;

    public void OnClickUse()
    {
        if (isActive.Value && itemExist.Value) use(chip);
    }

    public void OnClickBuy()
    {
        if (isActive.Value) buy(chip);
    }

    internal void SetActive(bool value) => isActive.Set(value);

    /// <summary>
    /// Shows how many of these items the player has. <paramref name="stack"/> is their stack in the warehouse, or null if there is none.
    /// </summary>
    internal void Follow(IStackableItem? stack)
    {
        Unbind();
        itemExist.Set(stack is not null);
        if (stack is null) quantity.Set(0);
        else Bind(stack.Count, quantity.Set);
    }
}
