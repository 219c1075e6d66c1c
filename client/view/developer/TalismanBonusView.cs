using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>A bonus that a developer has selected or can select for a new talisman, with a slider for its value.</summary>
public sealed class TalismanBonusView : CustomBehaviour
{
    private ToolSliderView value = null!;
    private Button? addButton = null;

    public void Show(TStatViewModel stat, Action<TStatViewModel>? add)
    {
        value.Show($"{stat.Type}", stat.Min, stat.Max, () => stat.Value, stat.Set);
        addButton?.OnClick.Add(() => add?.Invoke(stat));
    }
}
