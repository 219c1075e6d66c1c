using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The result of a battle on the map, with animations and a button that closes it.</summary>
public abstract class ResultView : DefaultView
{
    private ButtonInfo advancedButton = null!;
    private SceneObject arrivals = null!;

    /// <summary>The music that plays when the result appears.</summary>
    protected abstract string Fanfare { get; }

    protected void Initialize(IResultViewModel viewModel)
    {
        base.Initialize(viewModel);
        advancedButton.Setup(viewModel.Close, SoundManager);
        BindText(advancedButton.Label, viewModel.CloseTextKey);
        Bind(viewModel.IsCloseInteractive, advancedButton.SetInteractable);
    }

    protected override void SetActive(bool value)
    {
        base.SetActive(value);

        // The animations start whenever these objects are activated, so keep them inactive until the result appears.
        arrivals.SetActive(value);
        if (value) PlaySound(Fanfare);
    }
}
