using Brassfold.Common.Model.Logging;

namespace Brassfold.Common.View;

/// <summary>The base class of most views. It can run a sequence of steps, such as an animation.</summary>
public abstract class CustomBehaviour : Behaviour, ISoundEventSource
{
    /// <summary>The sequence of steps that is updated in each frame, or null.</summary>
    [SetByCode]
    protected ContinuesPath? Path { get; set; }

    // Resolved here, not injected, because the container does not initialize copies of a template.
    protected ILocalization Localization => Stage.Container.Resolve<ILocalization>();

    protected ISoundManagerReceiver SoundManager => Stage.Container.Resolve<ISoundManagerReceiver>();

    /// <summary>The log of this view. Created on first use, because most views never write to the log.</summary>
    [SetByCode]
    protected CustomLog OwnLog => field ??= new(this);

    protected override void OnFrame() => Path?.Update();

    protected void PlaySound(string eventId) => SoundManager.RaiseEvent(this, eventId);
}
