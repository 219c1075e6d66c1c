using Cinderlot.Engine.Animation;

namespace Cinderlot.Engine.Drawing;

/// <summary>Ends an effect that nobody looks after, once its particles have died and its animations have run out.</summary>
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
