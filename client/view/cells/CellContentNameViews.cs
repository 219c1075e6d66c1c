namespace Brassfold.Cinderlot.View;

/// <summary>Shows the name of the content in a label.</summary>
public sealed class CellContentNameView : CellContentComponentView<ICellContentNameViewModel>
{
    private TextLabel nameText = null!;

    protected override IEnumerable<Component> Pieces => [nameText];

    protected override void OnInitialize(ICellContentNameViewModel viewModel) =>
        BindWithoutArgument(Localization.Language, () => nameText.Text = Localization.GetText(viewModel.NameKey));
}

/// <summary>Shows the name of the content as a tooltip.</summary>
public sealed class CellContentTooltipView : CellContentComponentView<ICellContentNameViewModel>
{
    protected override void OnInitialize(ICellContentNameViewModel viewModel) =>
        BindLocalized(() => Get<Tooltip>()!.Text = viewModel.NameKey is { Length: > 0 } key ? Localization.GetText(key) : "");
}

/// <summary>Shows a required item with its amount, such as "x3 Bolt". The text is red if the player has too few.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class CellContentNameWithCountRequiredView : CellContentComponentView<ICellContentNameAndCountRequiredViewModel>
{
    private TextLabel nameText = null!;

    public Color NormalColor { get; set; } = UIColors.White;

    public Color UglyColor { get; set; } = UIColors.Red;

    protected override IEnumerable<Component> Pieces => [nameText];

    protected override void OnInitialize(ICellContentNameAndCountRequiredViewModel viewModel)
    {
        BindWithoutArgument(viewModel.IsEnough, Write, invokeOnStart: false);
        BindWithoutArgument(Localization.Language, Write);

        void Write() => nameText.Text =
            $"x{viewModel.Quantity} {Localization.GetText(viewModel.NameKey)}".Color(viewModel.IsEnough.Value ? NormalColor : UglyColor);
    }
}
