using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

public interface IModSelectWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IModsPanelViewModel> ModPanels { get; }

    void OnModItemClick(string modKey);
    void OnModReceiptClick(string modKey);
    void Close();
}

/// <summary>View-model of the window in which the player selects a mod. It groups the mods and their recipes by type.</summary>
public sealed class ModSelectWindowViewModel : NestedStateMachineViewModel<IModSelectState>, IModSelectWindowViewModel
{
    private readonly ModelItemList<ModsPanelViewModel> panels = [];
    private readonly IModSelectWindowModel model;

    public ModSelectWindowViewModel(IModSelectWindowModel model, IReadOnlyNestedStateMachine windows) : base(windows)
    {
        this.model = model;
        BindToAddItem(model.ModItems, mod => ProvidePanel(mod.Type));
        BindToAddItem(model.ModReceipts, recipe => ProvidePanel(((IModProduct)recipe.Product).ModType));
    }

    public IReadOnlyModelItemList<IModsPanelViewModel> ModPanels => panels;

    public void OnModItemClick(string modKey) => model.OnModItemClick(modKey);

    public void OnModReceiptClick(string modKey) => model.OnModReceiptClick(modKey);

    public void Close() => model.Close();

    private void ProvidePanel(ModTypeEnum type)
    {
        if (panels.All(panel => panel.Type != type)) panels.Add(Own(new ModsPanelViewModel(type, model)));
    }
}
