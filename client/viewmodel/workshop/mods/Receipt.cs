namespace Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

public interface IReceipt : ICellContentNameViewModel, ICellContentIconViewModel, ICellContentRarityViewModel, ICellContentBlockViewModel,
    ICellContentClickHandlerViewModel
{
    string Key { get; }
}

/// <summary>The cell of a mod recipe. When the recipe is unlocked, a new cell replaces this one.</summary>
public sealed class Receipt(Model.Workshop.IReceipt recipe, Action onClick) : IReceipt
{
    private readonly ModProduct product = new((Model.Workshop.IModProduct)recipe.Product);

    public string Key => recipe.Key;
    public string NameKey => product.NameKey;
    public string IconSpritePath => product.IconSpritePath;
    public RarityEnum Rarity => product.Rarity;
    public IReadOnlyModelItem<bool> IsBlocked { get; } = new ModelItem<bool>(!recipe.Unlocked.Value);

    public void OnClick() => onClick();
}
