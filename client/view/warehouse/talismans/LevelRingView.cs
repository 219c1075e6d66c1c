namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>
/// A ring that shows a talisman's progress to the next level. Green is the current progress, and yellow the progress after merging.
/// </summary>
public sealed class LevelRingView : CustomBehaviour
{
    private const float TurnDuration = 1;
    private const float Rest = 0.3f;

    // The filled part of the ring, from 0 to 1, at the start and at the end of a level. Except in the animation, a gap remains at
    // the end of a level, because a closed ring means the highest level.
    private const float EmptyFill = 0.06f;
    private const float AlmostFull = 0.94f;

    private Image greenCircle = null!;
    private Image yellowCircle = null!;
    private TextLabel lvlLabel = null!;
    private ParticleSystem levelUpAnimation = null!;

    public void Show(LevelContainer levels, int reachedLevel, float reached)
    {
        Write(reachedLevel);
        greenCircle.FillAmount = reachedLevel == levels.Level ? GetFill(levels) : 0;
        yellowCircle.FillAmount = reached;
    }

    public static float GetFill(LevelContainer levels) =>
        levels.IsMaxLevel ? 1 : GetFill((float)levels.Points / levels.PointsToNextLevel);

    public static float GetFill(float progress) => float.Lerp(EmptyFill, AlmostFull, progress);

    /// <summary>Animates the ring from the current level to the reached one, with one turn for each level.</summary>
    public void Grow(LevelContainer levels, int reachedLevel, float reached, Action onEnd)
    {
        Write(levels.Level);
        yellowCircle.FillAmount = 0;
        Path = new ContinuesPath();
        float start = GetFill(levels);
        for (int level = levels.Level + 1; level <= reachedLevel; level++)
        {
            int next = level;
            Path.Add(TurnDuration, Turn(start, 1)).Add(() => Celebrate(next)).Wait(Rest);
            start = EmptyFill;
        }

        // Do not start another turn at the highest level, because the ring then remains closed.
        if (reached < 1) Path.Add(TurnDuration, Turn(start, reached));
        Path.Add(() => onEnd());
    }

    public void Stop() => Path = null;

    private Action<float> Turn(float from, float to) =>
        progress => greenCircle.FillAmount = float.Lerp(from, to, Easings.QuadraticEaseInOut(progress));

    private void Celebrate(int level)
    {
        Write(level);
        levelUpAnimation.Play();
        PlaySound(AllSounds.Play.Downtown.BarLevelup);
    }

    private void Write(int level) => lvlLabel.Text = Helper.GetLevelText(level, Localization);
}
