using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>A selected mod with a slider for each of its affixes.</summary>
public sealed class CraftModView : BaseBindableBehaviour
{
    private TextLabel modName = null!;
    private Button clearButton = null!;
    private ToolSliderView affixTemplate = null!;

    public void Show(TModViewModel mod, ICraftToolViewModel viewModel)
    {
        modName.Text = mod.Key;
        clearButton.OnClick.Add(() => viewModel.ClearMod(mod));
        Bind(viewModel.CanClearMod, value => clearButton.Interactable = value);
        foreach (TAffixViewModel affix in mod.Affixes)
            affixTemplate.Clone().Show(affix.Key, affix.Min, affix.Max, () => affix.Value, affix.Set);
    }
}
