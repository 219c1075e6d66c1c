using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>Stores which tutorial currently controls a window that several screens use.</summary>
public abstract class TutorialRelay<TProvider>(ITutorialModel tutorialModel) where TProvider : class, ITutorialProviderViewModel
{
    /// <summary>Raised when the stage of any tutorial changes.</summary>
    public event Action? OnStageChanged;

    public TProvider? TutorialViewModel { get; set; }

    [Inject]
    public void Connect()
    {
        tutorialModel.OnStageChanged += (_, _) => OnStageChanged?.Invoke();
        tutorialModel.OnTutorialEnded += ended =>
        {
            if (TutorialViewModel?.Tutorial == ended) TutorialViewModel = null;
        };

        // If another player logs in who has already completed the tutorial, the tutorial no longer controls the window.
        tutorialModel.OnInfosSetted += () =>
        {
            if (TutorialViewModel is { } tutorial && !tutorialModel.TutorialAvailable(tutorial.Tutorial)) TutorialViewModel = null;
        };
    }
}

/// <summary>A tutorial that points to the accept button of a message.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public interface IMessageTutorialProviderViewModel : ITutorialProviderViewModel
{
    void OnAccept();
}

/// <summary>Stores which tutorial currently controls the message window.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MessageTutorialViewModel(ITutorialModel tutorialModel)
    : TutorialRelay<IMessageTutorialProviderViewModel>(tutorialModel);

/// <summary>Stores which tutorial currently controls the window for selecting heroes.</summary>
public sealed class SelectWindowTutorialViewModel(ITutorialModel tutorialModel)
    : TutorialRelay<ISelectHeroTutorialProviderViewModel>(tutorialModel);
