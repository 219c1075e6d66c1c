using Cinderlot.Engine.Animation;

namespace Cinderlot.Engine.Drawing;

/// <summary>Destroys an effect when its particles have disappeared and its animations have ended.</summary>
public sealed class DestroyWhenFinished : Behaviour
{
    private List<ParticleSystem> systems = [];
    private List<Animator> animators = [];

    protected override void OnStarted()
    {
        systems = GetAllInChildren<ParticleSystem>();
        animators = GetAllInChildren<Animator>();
    }

    protected override void OnLateFrame()
    {
        if (!systems.Exists(system => system.IsPlaying || system.Count > 0) && !animators.Exists(animator => animator.IsPlaying))
            Owner.Destroy();
    }
}
