using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IMultistackItemViewModel
    : ICellContentIconViewModel, ICellContentNameViewModel, ICellContentQuantityViewModel, ICellContentClickHandlerViewModel
{
    string ItemKey { get; }
}

public interface IMultistackModItemViewModel : IMultistackItemViewModel, ICellContentRarityViewModel;

/// <summary>A cell for all stacks of an item, with their total amount.</summary>
public abstract class MultistackItemViewModel : BaseBindable, IMultistackItemViewModel
{
    private readonly ModelItem<int> quantity = new(0);
    private readonly Action? onClick;

    protected MultistackItemViewModel(string itemKey, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    {
        ItemKey = itemKey;
        this.onClick = onClick;
        BindingGroup counts = Own(new BindingGroup());
        BindToChangeCollection(sourceItems, items =>
        {
            IReadOnlyModelItem<int>[] stacks = [.. items.Where(item => item.Key == itemKey).Select(item => item.Count)];
            counts.Dispose();
            counts.FollowAll(stacks, () => quantity.Set(stacks.Sum(count => count.Value)));
        });
    }

    public string ItemKey { get; }
    public abstract string NameKey { get; }
    public abstract string IconSpritePath { get; }
    public IReadOnlyModelItem<int> Quantity => quantity;
    public bool IsHideZeroQuantity => false;

    public void OnClick() => onClick?.Invoke();
}

public sealed class MultistackModItemViewModel(IModItem item, IReadOnlyModelItemList<IStackableItem> sourceItems, Action? onClick)
    : MultistackItemViewModel(item.Key, sourceItems, onClick), IMultistackModItemViewModel
{
    public override string NameKey => Helper.GetModNameKey(item.Type);
    public override string IconSpritePath => Helper.GetModItemIconPath(ItemKey);
    public RarityEnum Rarity => item.Rarity;
}
