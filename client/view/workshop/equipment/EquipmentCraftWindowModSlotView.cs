using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>One slot of the piece that is being made. It leads to the mods, whether one is in it or not.</summary>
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
