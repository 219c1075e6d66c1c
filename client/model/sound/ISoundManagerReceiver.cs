namespace Brassfold.Common.Model.Sound;

/// <summary>Marks the classes that can raise sound events.</summary>
public interface ISoundEventSource;

/// <summary>Plays the game's sounds by the names of their events, such as those in <see cref="AllSounds"/>.</summary>
public interface ISoundManagerReceiver
{
    void SetVolume(SoundTagEnum soundTag, float volume, bool muted);
    void RegisterEmitter(SceneObject emitter);
    void RaiseEvent(ISoundEventSource eventSender, string eventId, int index = -1);
}
