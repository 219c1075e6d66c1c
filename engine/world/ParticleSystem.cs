using System.Numerics;
using System.Runtime.InteropServices;
using Cinderlot.Engine.Animation;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// A particle of an effect such as smoke. Its position is in the local coordinates of its particle system or, with
/// <see cref="ParticleSystem.InWorldSpace"/>, in the world.
/// </summary>
public record struct Particle(Vector3 Position, Color32 StartColor, float StartLifetime, float RemainingLifetime)
{
    public Vector3 Velocity { get; set; }
    public float Size { get; set; }
    public float Angle { get; set; }
    public float Spin { get; set; }

    /// <summary>The age as a share of the lifetime, from 0 to 1.</summary>
    public readonly float Age => 1 - RemainingLifetime / StartLifetime;
}

/// <summary>Creates and moves particles, even if no renderer shows them. They are kept in the order of their creation.</summary>
public sealed class ParticleSystem : Behaviour, IAnimated
{
    private readonly List<Particle> particles = [];
    private Random random = Random.Shared;
    private float time;
    private float pendingParticles;
    private float sinceStep;
    private bool burstIsDue;

    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    public bool PlayOnShow { get; set; } = true;

    /// <summary>Whether the system starts as if it had already run for one lifetime, for example for the smoke of a chimney.</summary>
    public bool Prewarm { get; set; }

    /// <summary>The random seed. If null, every start uses different random numbers.</summary>
    public int? Seed { get; set; }

    public float SimulationSpeed { get; set; } = 1;

    /// <summary>
    /// How many times per second the particles move, or 0 for every frame. If the background does not move, a low rate saves painting time.
    /// </summary>
    public float StepsPerSecond { get; set; }

    public bool EmissionEnabled { get; set; } = true;

    /// <summary>The number of new particles per second.</summary>
    public float Rate { get; set; }

    /// <summary>The number of particles that are created at once each time the system starts or repeats.</summary>
    public int BurstCount { get; set; }

    /// <summary>The size of the area around the origin in which particles are created.</summary>
    public Vector2 Area { get; set; }

    public FloatRange Lifetime { get; set; } = new(1, 1);
    public FloatRange Speed { get; set; }

    /// <summary>The range from which each new particle gets its direction, in degrees, counter-clockwise from the right.</summary>
    public FloatRange Direction { get; set; } = new(0, 360);

    public FloatRange StartSize { get; set; } = new(1, 1);
    public FloatRange Spin { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Vector2 Gravity { get; set; }

    /// <summary>How fast particles slow down. After 1 / Drag seconds, about a third of their speed is left.</summary>
    public float Drag { get; set; }

    /// <summary>Whether particles stay at their position in the world when the system moves, which creates a trail.</summary>
    public bool InWorldSpace { get; set; }

    public bool IsPlaying { get; private set; }
    public int Count => particles.Count;
    public ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(particles);

    internal int Version { get; private set; }

    public void Play(bool withChildren = true) => Family(withChildren).ForEach(system => system.Begin());

    /// <summary>Stops creating particles. Existing ones stay until the end of their lifetime.</summary>
    public void Stop(bool withChildren = true) => Family(withChildren).ForEach(system => system.IsPlaying = false);

    public void Clear(bool withChildren = true) => Family(withChildren).ForEach(system => system.Write([]));

    public void Emit(int count)
    {
        for (int i = 0; i < count; i++)
        {
            var position = new Vector3(Area * new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f), 0);
            Emit(InWorldSpace ? Transform.PointToWorld(position) : position, StartColor, Lifetime.Draw(random));
        }
    }

    public void Emit(Vector3 position, Color32 color, float lifetime)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(Direction.Draw(random)));
        Vector3 velocity = new Vector3(cos, sin, 0) * Speed.Draw(random);
        particles.Add(
            new(position, color, lifetime, lifetime) { Velocity = velocity, Size = StartSize.Draw(random), Spin = Spin.Draw(random) });
        MarkChanged();
    }

    /// <summary>Replaces all particles with those in the buffer.</summary>
    public void Write(ReadOnlySpan<Particle> buffer)
    {
        particles.Clear();
        particles.AddRange(buffer);
        MarkChanged();
    }

    void IAnimated.Animate(FrameClock clock)
    {
        sinceStep += clock.Delta * SimulationSpeed;
        if (sinceStep * StepsPerSecond is > 0 and < 1) return;

        Simulate(sinceStep);
        sinceStep = 0;
    }

    protected override void OnShown()
    {
        if (PlayOnShow) Begin();
    }

    protected override void OnHidden()
    {
        IsPlaying = false;
        Write([]);
    }

    private List<ParticleSystem> Family(bool withChildren) => withChildren ? GetAllInChildren<ParticleSystem>() : [this];

    private void Begin()
    {
        if (IsPlaying) return;
        random = Seed is { } seed ? new Random(seed) : Random.Shared;
        IsPlaying = true;
        burstIsDue = true;
        time = 0;
        pendingParticles = 0;

        const float PrewarmStep = 0.1f;
        for (float warmed = 0; Prewarm && warmed < Lifetime.Max; warmed += PrewarmStep) Simulate(PrewarmStep);
    }

    private void Simulate(float seconds)
    {
        bool moved = false;
        foreach (ref Particle particle in CollectionsMarshal.AsSpan(particles))
        {
            particle.RemainingLifetime -= seconds;
            particle.Velocity = (particle.Velocity + new Vector3(Gravity * seconds, 0)) * Math.Max(0, 1 - Drag * seconds);
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            moved |= particle.Velocity != Vector3.Zero || particle.Spin != 0;
        }

        // Existing particles change the image only if they move, disappear or look different with their age.
        bool aged = Count > 0 && Get<ParticleRenderer>() is { ShowsAge: true };
        if (particles.RemoveAll(static particle => particle.RemainingLifetime <= 0) > 0 || moved || aged) MarkChanged();
        if (IsPlaying) EmitDue(seconds);
    }

    private void EmitDue(float seconds)
    {
        pendingParticles += Rate * seconds + (burstIsDue ? BurstCount : 0);
        if (EmissionEnabled) Emit((int)pendingParticles);
        pendingParticles %= 1;
        burstIsDue = false;

        time += seconds;
        if (time >= Duration)
        {
            IsPlaying = Loop;
            burstIsDue = true;
            time = 0;
        }
    }

    private void MarkChanged()
    {
        Version++;
        Stage.RequestRedraw(inSteps: StepsPerSecond > 0);
    }
}
