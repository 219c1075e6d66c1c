using System.Numerics;

namespace Brassfold.Common.View;

// Animates the death of a character, who fades and shrinks a little. At the same time, the grave appears if the character's layout
// defines one. The current characters have none.
public sealed partial class PersonRenderLayerSetter
{
    private const float DeathSpeed = 2.5f;
    private const float DeathShrink = 0.1f;
    private const float LongestAfterglow = 0.5f;

    private Vector3? startPersonScale;
    private float deathProgress;
    private bool deathProcessed;

    public Transform? GraveObjectsParent { get; set; }

    public void DoDeath()
    {
        if (deathProcessed) return;

        // Detach the grave, so that it does not shrink with the character.
        GraveObjectsParent?.SetParent(Transform.Parent);
        ResetDeath();
        StopBlink();
        startPersonScale = Transform.LocalScale;
        deathProcessed = true;
        personMat.SetKeyword("_DISSOLVE_ON", true);

        GetAllInChildren<ParticleSystem>().ForEach(StopEmitting);
        GetAllInChildren<ParticlesPlayFromAnimator>().ForEach(player => player.ForceOff = true);
        GraveObjectsParent?.GetAllInChildren<ParticleSystem>().ForEach(system => system.Play(withChildren: false));
    }

    public void ResetDeath()
    {
        SetDeathProgress(0);
        startPersonScale = null;
        deathProcessed = false;
        personMat.SetKeyword("_DISSOLVE_ON", false);

        foreach (ParticleSystem system in GetAllInChildren<ParticleSystem>())
        {
            if (system is { PlayOnShow: true, IsPlaying: false }) system.Play(withChildren: false);
        }

        GetAllInChildren<ParticlesPlayFromAnimator>().ForEach(player => player.ForceOff = false);
    }

    protected override void OnCreated() => SetDeathProgress(0);

    /// <summary>
    /// Ends all particles of a dead character within a short time. Shortens their total lifetime in proportion, so that each particle
    /// continues at the same point of its animation.
    /// </summary>
    private static void StopEmitting(ParticleSystem system)
    {
        if (system.PlayOnShow) system.Stop(withChildren: false);
        system.Write(Array.ConvertAll(system.Particles.ToArray(), particle => particle.RemainingLifetime <= LongestAfterglow
            ? particle
            : particle with
            {
                StartLifetime = LongestAfterglow * particle.StartLifetime / particle.RemainingLifetime,
                RemainingLifetime = LongestAfterglow,
            }));
    }

    private void Dissolve()
    {
        SetDeathProgress(Math.Min(1, deathProgress + Time.Delta * DeathSpeed));
        deathProcessed = deathProgress < 1;
    }

    private void SetDeathProgress(float progress)
    {
        deathProgress = progress;
        personMat.SetFloat("_dissolve_progress", progress);
        GraveObjectsParent?.GetAllInChildren<SpriteRenderer>(includeInactive: true)
            .ForEach(part => part.Color = Color.White.WithAlpha(progress));
        if (startPersonScale is { } scale) Transform.LocalScale = new(scale.XY() * (1 - DeathShrink * progress), scale.Z);
    }
}
