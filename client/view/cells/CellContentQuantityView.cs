namespace Brassfold.Cinderlot.View;

/// <summary>The size of a stack.</summary>
public sealed class CellContentQuantityView : CellContentComponentView<ICellContentQuantityViewModel>
{
    private const float PulseTime = 0.22f;
    private const float PulseGrowth = 0.16f;

    private TextLabel quantityText = null!;

    /// <summary>Leaves a single thing without a number.</summary>
    public bool HidesOne { get; set; }

    protected override IEnumerable<Component> Pieces => [quantityText];

    protected override void OnInitialize(ICellContentQuantityViewModel viewModel)
    {
        int before = viewModel.Quantity.Value;
        Bind(viewModel.Quantity, count =>
        {
            bool isHidden = (count == 0 && viewModel.IsHideZeroQuantity) || (count == 1 && HidesOne);
            quantityText.Text = isHidden ? "" : $"x{UITextHelper.NumberFormatter.FormatBriefly(count)}";

            // What joins others of its kind has no cell of its own that could appear.
            if (count > before) Path = new ContinuesPath().Add(PulseTime, Pulse);
            before = count;
        });
    }

    private void Pulse(float progress) => Transform.Scale = 1 + PulseGrowth * MathF.Sin(MathF.PI * progress);
}
