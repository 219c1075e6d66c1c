using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Workshop;
using Recipe = Brassfold.Cinderlot.Model.Workshop.IReceipt;

namespace Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

public interface IModsPanelViewModel
{
    ModTypeEnum Type { get; }
    IReadOnlyModelItemList<IMultistackModItemViewModel> MultistackModItems { get; }
    IReadOnlyModelItemList<IReceipt> ModReceipts { get; }
}

/// <summary>View-model of a panel with the player's mods of one type and the recipes for it.</summary>
public sealed class ModsPanelViewModel : BaseBindable, IModsPanelViewModel
{
    private readonly ModelItemList<MultistackModItemViewModel> stacks = [];
    private readonly IModSelectWindowModel model;

    public ModsPanelViewModel(ModTypeEnum type, IModSelectWindowModel model)
    {
        Type = type;
        this.model = model;
        ModReceipts = Own(new MirroredList<Recipe, IReceipt>(model.ModReceipts, CreateRow)).Items;
        stacks.BindToRemoveItem(stack => stack.Dispose());
        BindToAddItem(model.ModItems, ProvideStack);
        OnUnbind(stacks.ClearCollection);
    }

    public ModTypeEnum Type { get; }
    public IReadOnlyModelItemList<IMultistackModItemViewModel> MultistackModItems => stacks;
    public IReadOnlyModelItemList<IReceipt> ModReceipts { get; }

    private Receipt? CreateRow(Recipe recipe) =>
        ((IModProduct)recipe.Product).ModType == Type ? new Receipt(recipe, () => model.OnModReceiptClick(recipe.Key)) : null;

    private void ProvideStack(IModItem mod)
    {
        if (mod.Type != Type || stacks.Any(existing => existing.ItemKey == mod.Key)) return;

        var stack = new MultistackModItemViewModel(mod, model.ModItems, () => model.OnModItemClick(mod.Key));
        stack.Quantity.Bind(count =>
        {
            if (count == 0) stacks.Remove(stack);
        });
        stacks.Add(stack);
    }
}
