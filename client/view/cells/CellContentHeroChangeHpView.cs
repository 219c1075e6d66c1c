/*
 * Shows either that the hero died, with a cross and greyed images, or the health change as a
 * signed, coloured percentage.
 */
namespace Brassfold.Cinderlot.View;

/// <summary>Shows how a quest has changed a hero's health.</summary>
public sealed class CellContentHeroChangeHpView : CellContentComponentView<ICellContentHeroChangeHpViewModel>
{
    private static readonly Color Fallen = new(0.65f, 0.65f, 0.65f);

    private Image cross = null!;
    private Image rarity = null!;
    private Image heroIcon = null!;
    private Image bottomShade = null!;
    private TextLabel bottomText = null!;

    /// <summary>
    /// The rarity and hero images are not listed, so this component leaves them in cells with other
    /// content.
    /// </summary>
    protected override IEnumerable<Component> Pieces => [cross, bottomShade];

    protected override void OnInitialize(ICellContentHeroChangeHpViewModel viewModel)
    {
        bottomShade.Owner.SetActive(true);
        cross.Enabled = viewModel.WasDead;
        if (viewModel.WasDead) rarity.Color = heroIcon.Color = Fallen;
        // Death is tested first, so the number is then ignored. A change of -15 gives "- 15%" in
        // red, because the sign is written separately, and 0 gives "+ 0%" in green.
        BindWithoutArgument(Localization.Language, () => bottomText.Text = viewModel switch
        {
            { WasDead: true } => Localization.GetText("uiquest_character_die"),
            { ChangeHpValue: < 0 } => $"- {-viewModel.ChangeHpValue}% {Localization.GetText("uiquest_hp")}".Color(UIColors.Red),
            _ => $"+ {viewModel.ChangeHpValue}% {Localization.GetText("uiquest_hp")}".Color(UIColors.Green),
        });
    }
}
