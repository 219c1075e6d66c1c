using Brassfold.Cinderlot.ViewModel.Map.FuelDistillationPopup;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>A type of salvage, with a button that turns it into fuel.</summary>
public sealed class DistillChestView : BaseBindableBehaviour
{
    private Image icon = null!;
    private TextLabel quantityText = null!;
    private TextLabel yieldText = null!;
    private ButtonInfo button = null!;

    public void Initialize(IDistillChestViewModel chest)
    {
        icon.Sprite = Helper.GetInventoryItemTexturePath(chest.Key);
        BindText(yieldText, $"{chest.Key}_yield");
        button.Setup(chest.Distill, chest.Distill, SoundManager);
        Bind(chest.Quantity, quantity => quantityText.Text = $"x{quantity}");
        Bind(chest.IsDistillInteractive, button.SetInteractable);
        BindLocalized(() => Show(chest.State.Value), chest.State);
    }

    private void Show(DistillChestState state)
    {
        bool isTankFull = state == DistillChestState.Full;
        button.Button.Button.DisabledSprite = Helper.GetSprite(isTankFull ? "kit/button_danger_normal" : "kit/button_disabled");
        string text = Localization.GetText(state switch
        {
            DistillChestState.Active => "fielddistill_can",
            DistillChestState.None => "fielddistill_off",
            _ => "fielddistill_full",
        });
        button.SetText(isTankFull ? text.Color(Color.White) : text);
    }
}
