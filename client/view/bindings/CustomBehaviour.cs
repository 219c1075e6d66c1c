using Brassfold.Common.Model.Logging;

namespace Brassfold.Common.View;

/// <summary>The base of every view: a behaviour that may run a chain of steps.</summary>
public abstract class CustomBehaviour : Behaviour, ISoundEventSource
{
    /// <summary>Advanced once a frame while it is set.</summary>
    [SetByCode]
    protected ContinuesPath? Path { get; set; }

    // Fetched, not injected: most views are copies of a template, which the container never sees.
    protected ILocalization Localization => Stage.Container.Resolve<ILocalization>();

    protected ISoundManagerReceiver SoundManager => Stage.Container.Resolve<ISoundManagerReceiver>();

    /// <summary>Made when the view first writes, which most never do.</summary>
    [SetByCode]
    protected CustomLog OwnLog => field ??= new(this);

    protected override void OnFrame() => Path?.Update();

    protected void PlaySound(string eventId) => SoundManager.RaiseEvent(this, eventId);
}
