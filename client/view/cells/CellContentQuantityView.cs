namespace Brassfold.Cinderlot.View;

/// <summary>Shows an amount, such as the number of items in a stack.</summary>
public sealed class CellContentQuantityView : CellContentComponentView<ICellContentQuantityViewModel>
{
    private const float PulseTime = 0.22f;
    private const float Growth = 0.16f;
    private const float Shrinkage = -0.1f;

    private TextLabel quantityText = null!;

    /// <summary>Whether the number is hidden if it is 1.</summary>
    public bool HidesOne { get; set; }

    protected override IEnumerable<Component> Pieces => [quantityText];

    protected override void OnInitialize(ICellContentQuantityViewModel viewModel)
    {
        int before = viewModel.Quantity.Value;
        Bind(viewModel.Quantity, count =>
        {
            bool isHidden = (count == 0 && viewModel.IsHideZeroQuantity) || (count == 1 && HidesOne);
            quantityText.Text = isHidden ? "" : $"x{UITextHelper.NumberFormatter.FormatBriefly(count)}";

            // Let the whole cell pulse, so that the player notices that the number has changed.
            if (count != before) Pulse(count > before ? Growth : Shrinkage);
            before = count;
        });
    }

    private void Pulse(float strength) =>
        Path = new ContinuesPath().Add(PulseTime, progress => Transform.Scale = 1 + strength * MathF.Sin(MathF.PI * progress));
}
