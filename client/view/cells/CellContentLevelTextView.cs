/*
 * Writes the level after a translated prefix, and again whenever the level or the language
 * changes.
 */
namespace Brassfold.Cinderlot.View;

/// <summary>Shows the level of a talisman.</summary>
public sealed class CellContentLevelTextView : CellContentComponentView<ICellContentLevelViewModel>
{
    private TextLabel lvlText = null!;

    protected override IEnumerable<Component> Pieces => [lvlText];

    protected override void OnInitialize(ICellContentLevelViewModel viewModel)
    {
        Unbind();
        LevelContainer levels = viewModel.LevelContainer;
        levels.OnLevelChange += Write;
        // Pairs with the subscription above, so that the Unbind at the start of a repeated
        // initialization also releases the previous level container.
        OnUnbind(() => levels.OnLevelChange -= Write);
        BindWithoutArgument(Localization.Language, Write);

        void Write() => lvlText.Text = $"{Localization.GetText("general_lvl")} {levels.Level}";
    }
}
