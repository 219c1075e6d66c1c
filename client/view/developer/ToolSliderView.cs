namespace Brassfold.Common.View;

/// <summary>A value between two ends, with the name of what has it.</summary>
public sealed class ToolSliderView : CustomBehaviour
{
    private TextLabel sliderName = null!;
    private TextLabel min = null!;
    private TextLabel max = null!;
    private TextLabel chosen = null!;
    private Slider slider = null!;

    /// <param name="name">What has the value.</param>
    /// <param name="lowest">One end.</param>
    /// <param name="highest">The other end.</param>
    /// <param name="read">The value as it is kept, which may be coarser than the slider's.</param>
    /// <param name="write">Takes the value from the slider.</param>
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
