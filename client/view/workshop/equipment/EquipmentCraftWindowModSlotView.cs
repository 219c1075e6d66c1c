using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// A slot for a mod in the item that the player is crafting. A click opens the list of mods, even if the slot contains one.
/// </summary>
public sealed class EquipmentCraftWindowModSlotView : BaseBindableBehaviour
{
    private TextLabel labelText = null!;
    private AdvancedButton plusAdvancedButton = null!;
    private SceneObject plusSign = null!;
    private CellContentView cellContentViewTemplate = null!;

    public void Initialize(IReadOnlyModelItem<IModItemViewModel?> mod, IReadOnlyModelItem<bool> isInteractive, Action onClick)
    {
        BindText(labelText, "mod");
        plusAdvancedButton.Setup(onClick, SoundManager);
        Bind(isInteractive, plusAdvancedButton.SetInteractable);
        Bind(mod, ShowMod);
    }

    private void ShowMod(IModItemViewModel? mod)
    {
        cellContentViewTemplate.ShowOnly(mod);
        plusSign.SetActive(mod is null);
    }
}
