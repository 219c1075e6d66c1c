using Cinderlot.Engine.Ui;

namespace Cinderlot.Engine.Animation;

/// <summary>
/// Plays the clips defined in its layout, one at a time. Transitions lead from one to another. The first clip is the initial state.
/// </summary>
public sealed class Animator : Behaviour, IAnimated, IHasLayoutData
{
    private readonly HashSet<string> flags = [];
    private readonly Dictionary<string, float> numbers = [];
    private readonly Dictionary<Track, object?> holders = new(ReferenceEqualityComparer.Instance);
    private AnimationClip? clip;

    // Negative until the first frame of the clip, so that keys and calls at time 0 are not skipped.
    private float time = -1;

    public string? State => Clip?.Name;

    /// <summary>Whether the animator is playing a clip. A clip without repetition ends when its last frame is shown.</summary>
    public bool IsPlaying => Clip is not null && (Clip.Loop || time < Clip.Length);

    internal List<AnimationClip> Clips { get; private set; } = [];
    internal List<Transition> Transitions { get; private set; } = [];

    private AnimationClip? Clip => clip ??= Clips.Count > 0 ? Clips[0] : null;

    public void SetBool(string name, bool value)
    {
        if (value) flags.Add(name);
        else flags.Remove(name);
    }

    public void SetFloat(string name, float value) => numbers[name] = value;

    /// <summary>Plays a state from its beginning.</summary>
    public void Play(string state)
    {
        if (Clips.Find(each => each.Name == state) is { } found)
        {
            clip = found;
            time = -1;
        }
        else Log.Warning($"The animator has no state \"{state}\"", this);
    }

    void IHasLayoutData.CopyLayoutData(Component original)
    {
        Clips = ((Animator)original).Clips;
        Transitions = ((Animator)original).Transitions;
    }

    void IAnimated.Animate(FrameClock clock)
    {
        if (Clip is null) return;
        TakeTransition();
        if (!IsPlaying) return;

        // Do not advance endless animations on hidden canvases, because they would request a redraw in every frame.
        AnimationClip playing = Clip;
        if (playing is { Loop: true, Calls: [] } && time >= 0 && !Canvas.Shows(Transform)) return;

        float speed = playing.SpeedParameter is null ? 1 : numbers.GetValueOrDefault(playing.SpeedParameter, 1);
        float step = clock.Delta * speed;

        // A frame advances a short animation by at most a third of its length. Otherwise, a slow frame, such as the one in which a window
        // is created, could skip the whole animation.
        if (!playing.Loop) step = Math.Min(step, playing.Length / 3);
        float from = time;
        float to = time < 0 ? 0 : time + step;
        if (playing.Loop && to > playing.Length)
        {
            Pass(playing, from, playing.Length);
            (from, to) = (-1, playing.Length > 0 ? to % playing.Length : 0);
        }

        if (clip == playing) Pass(playing, from, Math.Min(to, playing.Length));
    }

    protected override void OnHidden()
    {
        if (!Owner.ActiveInHierarchy)
        {
            clip = null;
            time = -1;
        }
    }

    private void TakeTransition()
    {
        foreach (Transition transition in Transitions)
        {
            if (transition.From is not null && transition.From != State) continue;
            bool isDue = transition.Flag is null ? !IsPlaying : flags.Contains(transition.Flag) == transition.FlagValue;
            if (!isDue || transition.To == State) continue;

            Play(transition.To);
            return;
        }
    }

    private void Pass(AnimationClip playing, float from, float to)
    {
        time = to;
        long smoothBefore = Stage.SmoothRevision;
        foreach (Track track in playing.Tracks)
        {
            if ((track.Glides ? playing.Steps(from, to) : track.KeyAt(from) != track.KeyAt(to)) && HolderOf(track) is { } holder)
                track.Slot.Member.Write(holder, track.ValueAt(to));
        }

        // Slow loops, such as the wind in the town, do not count as smooth animations, because they do not need the full frame rate.
        if (playing is { Loop: true, Rate: > 0 }) Stage.SmoothRevision = smoothBefore;

        foreach (ClipCall call in playing.Calls)
        {
            if (call.Time > from && call.Time <= to && Find(call.Target) is { } target) WiredCall.Find(target, call.Method)?.Invoke();
        }
    }

    private object? HolderOf(Track track)
    {
        if (!holders.TryGetValue(track, out object? holder))
            holders[track] = holder = Find(track.Target) is { } target ? track.Slot.HolderOn(target) : null;
        return holder;
    }

    private SceneObject? Find(string? name) => name is null ? Owner : Owner.FindBelow(name);
}
