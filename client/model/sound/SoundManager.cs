using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Sound;

/// <summary>Sends sound events and volumes to the audio engine.</summary>
public sealed class SoundManager(IAudio audio) : ISoundManagerReceiver
{
    private SceneObject? emitter;

    public void RegisterEmitter(SceneObject emitter) => this.emitter = emitter;

    public void RaiseEvent(ISoundEventSource eventSender, string eventId, int index = -1)
    {
        Log.Info($"SoundManager.RaiseEvent '{eventId}'");
        if (!audio.IsInitialized) Log.Error("Trying raise event while sound engine is not initialized");
        audio.PostEvent(eventId, emitter);
    }

    public void SetVolume(SoundTagEnum soundTag, float volume, bool muted)
    {
        if (!audio.IsInitialized) Log.Error("Trying to change sound settings while sound engine is not initialized");

        int percent = muted ? 0 : (int)(volume * 100);
        if (soundTag == SoundTagEnum.Music) audio.SetParameter("music_volume", percent);
        if (soundTag == SoundTagEnum.Sfx) audio.SetParameter("sfx_volume", percent);
    }
}
