namespace Brassfold.Cinderlot.View.Settings;

/// <summary>One value of a list between two arrows. The list does not wrap around.</summary>
public sealed class DataSelector : Behaviour
{
    private TextLabel labelText = null!;
    private TextLabel valueText = null!;
    private AdvancedButton leftButton = null!;
    private AdvancedButton rightButton = null!;

    /// <summary>A current value that is not in the list shows as the last one. Only the arrows report a change.</summary>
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
