using Brassfold.Cinderlot.Model.Tutorial;

namespace Brassfold.Cinderlot.ViewModel.Tutorial;

/// <summary>Tells a window that several screens share whose tutorial is in charge of it, if any.</summary>
public abstract class TutorialRelay<TProvider>(ITutorialModel tutorialModel) where TProvider : class, ITutorialProviderViewModel
{
    /// <summary>Raised for the stages of every tutorial.</summary>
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

        // The next player may be past it.
        tutorialModel.OnInfosSetted += () =>
        {
            if (TutorialViewModel is { } lesson && !tutorialModel.TutorialAvailable(lesson.Tutorial)) TutorialViewModel = null;
        };
    }
}

/// <summary>A tutorial that points at the accept button of a message.</summary>
public interface IMessageTutorialProviderViewModel : ITutorialProviderViewModel
{
    void OnAccept();
}

/// <summary>The relay of the message window.</summary>
public sealed class MessageTutorialViewModel(ITutorialModel tutorialModel)
    : TutorialRelay<IMessageTutorialProviderViewModel>(tutorialModel);

/// <summary>The relay of the hero picker.</summary>
public sealed class SelectWindowTutorialViewModel(ITutorialModel tutorialModel)
    : TutorialRelay<ISelectHeroTutorialProviderViewModel>(tutorialModel);
