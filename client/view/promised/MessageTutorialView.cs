using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Lets a tutorial point at the accept button of the message window.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class MessageTutorialView : CanvasTutorialProviderView
{
    private RectTransform acceptButton = null!;
    private MessageTutorialViewModel relay = null!;

    protected override ITutorialProviderViewModel? TutorialViewModel => relay.TutorialViewModel;

    [Inject]
    public void Initialize(MessageTutorialViewModel messageTutorialViewModel)
    {
        relay = messageTutorialViewModel;
        relay.OnStageChanged += Point;
        OnUnbind(() => relay.OnStageChanged -= Point);
    }

    private void Point()
    {
        if (relay.TutorialViewModel is { } provider)
            Show(0.2f, () => [Fader(acceptButton), Finger(acceptButton, provider.OnAccept)]);
    }
}
