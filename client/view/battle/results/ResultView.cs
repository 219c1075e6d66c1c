using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>The end of a fight: a sign falls, others may follow, and one button leads on.</summary>
public abstract class ResultView : DefaultView
{
    private ButtonInfo advancedButton = null!;
    private SceneObject arrivals = null!;

    /// <summary>The piece of music that the result is announced with.</summary>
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

        // Shown anew, all of it arrives anew.
        arrivals.SetActive(value);
        if (value) PlaySound(Fanfare);
    }
}
