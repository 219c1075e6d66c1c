using System.Numerics;

namespace Brassfold.Cinderlot.View.Currencies;

/// <summary>
/// Coins or gems that burst from one point and fly to another. Each stores its own path, so several animations can run at the same time.
/// </summary>
public sealed class FlyingMoneyView : CustomBehaviour
{
    private const int MaxCoins = 28;
    private const float CoinSize = 72;
    private const float BurstRadius = 190;

    private readonly List<Coin> coins = [];

    private bool isHeard;
    private ParticleSystem ps = null!;
    private ParticleSystem deathParticles = null!;

    /// <summary>
    /// Lets coins fly between two points in world coordinates. <paramref name="dencity"/> is the number of coins as a fraction of the
    /// maximum.
    /// </summary>
    public void DoAnimation(Vector3 from, Vector3 to, float dencity)
    {
        isHeard = false;
        Vector2 source = Transform.PointToLocal(from).XY();
        Vector2 target = Transform.PointToLocal(to).XY();

        // Give the coins different durations, so that they arrive one after another while the counter changes.
        for (int i = 0; i < (int)(MaxCoins * dencity); i++)
            coins.Add(new(source, source + Chance.InsideUnitCircle() * BurstRadius, target, Time.Now, Chance.Range(0.8f, 1.5f)));
    }

    protected override void OnFrame()
    {
        if (coins.Count == 0) return;

        foreach (Coin coin in coins.Where(coin => coin.Progress >= 1))
        {
            deathParticles.Emit(new(coin.Target, 0), Color.White, lifetime: 0.25f);

            // Only the first coin that arrives plays the sound.
            if (!isHeard) PlaySound(AllSounds.Play.Coins);
            isHeard = true;
        }

        coins.RemoveAll(coin => coin.Progress >= 1);
        ps.Write([.. coins.Select(coin => coin.ToParticle())]);
    }

    private readonly record struct Coin(Vector2 Source, Vector2 Scattered, Vector2 Target, double Start, float Duration)
    {
        public float Progress => (float)(Time.Now - Start) / Duration;

        public Particle ToParticle()
        {
            float burst = Easings.CubicEaseOut(Math.Min(1, Progress * 2.5f));
            float pull = Easings.QuarticEaseIn(Progress);
            var position = Vector2.Lerp(Vector2.Lerp(Source, Scattered, burst), Target, pull);
            return new(new(position, 0), Color.White, Duration, Duration) { Size = CoinSize * (0.4f + 0.6f * burst) * (1 - 0.35f * pull) };
        }
    }
}
