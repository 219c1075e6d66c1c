namespace Brassfold.Common.View;

/// <summary>A slider with the name and range of its value.</summary>
public sealed class ToolSliderView : CustomBehaviour
{
    private TextLabel sliderName = null!;
    private TextLabel min = null!;
    private TextLabel max = null!;
    private TextLabel chosen = null!;
    private Slider slider = null!;

    /// <param name="name">The name of the value.</param>
    /// <param name="lowest">The lower end of the range.</param>
    /// <param name="highest">The upper end of the range.</param>
    /// <param name="read">Returns the stored value, which may be rounded.</param>
    /// <param name="write">Called when the developer moves the slider.</param>
    public void Show(string name, decimal lowest, decimal highest, Func<decimal> read, Action<float> write)
    {
        sliderName.Text = name;
        min.Text = $"{lowest}";
        max.Text = $"{highest}";
        slider.Min = (float)lowest;
        slider.Max = (float)highest;
        slider.SetSilently((float)read());
        slider.OnValueChanged.Add(value =>
        {
            write(value);
            ShowValue();
        });
        ShowValue();

        void ShowValue() => chosen.Text = $"{read():0.#}";
    }
}
