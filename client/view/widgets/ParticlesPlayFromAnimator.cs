namespace Brassfold.Cinderlot.View;

/// <summary>Starts and stops particle systems according to a value that an animation can change. No layout uses it.</summary>
public sealed class ParticlesPlayFromAnimator : Behaviour
{
    private ParticleSystem[] particles = [];
    private bool played;
    private float? fadeTimeLeft;

    public enum TypeParticleControl
    {
        StartCommandOnly,
        EmissionOnOff,

        /// <summary>When the emission stops, the existing particles also fade out.</summary>
        EmissionOnOffAndParticlesLifeless,
    }

    public TypeParticleControl Type { get; set; }

    public float ParticlesLifelessTime { get; set; } = 0.5f;

    public bool DoPlayOnce { get; set; }

    public bool UseFloatInsteadOfBool { get; set; }

    public float DoPlayFloat { get; set; }

    public float FloatTreshold { get; set; } = 0.5f;

    public bool ForceOff { get; set; }

    protected override void OnFrame()
    {
        bool mustPlay = !ForceOff && (UseFloatInsteadOfBool ? DoPlayFloat > FloatTreshold : DoPlayOnce);
        if (fadeTimeLeft is { } left) Fade(mustPlay ? -1 : left - Time.Delta);
        if (mustPlay == played) return;

        played = mustPlay;
        foreach (ParticleSystem system in particles)
        {
            if (Type != TypeParticleControl.StartCommandOnly) system.EmissionEnabled = mustPlay;
            if (mustPlay) system.Play();
        }

        if (!mustPlay && Type == TypeParticleControl.EmissionOnOffAndParticlesLifeless) fadeTimeLeft = ParticlesLifelessTime;
    }

    private void Fade(float timeLeft)
    {
        fadeTimeLeft = timeLeft < 0 ? null : timeLeft;
        float factor = Easings.QuadraticEaseOut(timeLeft / ParticlesLifelessTime);
        foreach (ParticleSystem system in particles)
        {
            if (timeLeft < 0) system.Clear();
            else system.Write([.. system.Particles.ToArray().Select(Faded)]);
        }

        Particle Faded(Particle particle) =>
            particle with { StartColor = particle.StartColor with { A = (byte)(particle.StartColor.A * factor) } };
    }
}
