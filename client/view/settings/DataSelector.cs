namespace Brassfold.Cinderlot.View.Settings;

/// <summary>Lets the player select a value from a list with two arrows. At each end of the list, one arrow is disabled.</summary>
public sealed class DataSelector : Behaviour
{
    private TextLabel labelText = null!;
    private TextLabel valueText = null!;
    private AdvancedButton leftButton = null!;
    private AdvancedButton rightButton = null!;

    /// <summary>
    /// Sets the list of values. If the current value is not in the list, the last value is shown. Only the arrows call <paramref
    /// name="onChange"/>.
    /// </summary>
    public void Setup<T>(
        string text,
        IReadOnlyList<T> values,
        T currentValue,
        Action<T> onChange,
        ISoundManagerReceiver soundManager,
        Func<T, string> nameConvert)
    {
        int index = values.ToList().IndexOf(currentValue) is >= 0 and var found ? found : values.Count - 1;
        labelText.Text = text;
        leftButton.Setup(() => Step(-1), soundManager);
        rightButton.Setup(() => Step(1), soundManager);
        Show();

        void Step(int by)
        {
            index = Math.Clamp(index + by, 0, values.Count - 1);
            Show();
            onChange(values[index]);
        }

        void Show()
        {
            valueText.Text = nameConvert(values[index]);
            leftButton.Interactable = index > 0;
            rightButton.Interactable = index < values.Count - 1;
        }
    }
}
