namespace Brassfold.Cinderlot.View;

/// <summary>Shows the level of a building in the header of its screen, with sparks when the level rises.</summary>
public sealed class BuildingLevelView : BaseBindableBehaviour
{
    private const float PulseTime = 0.35f;
    private const float PulseGrowth = 0.3f;

    private TextLabel label = null!;
    private ParticleSystem sparks = null!;

    public void Follow(IReadOnlyModelItem<int> level)
    {
        int before = level.Value;
        BindLocalized(() => label.Text = Helper.GetBuildingLevelText(level.Value, Localization), level);
        Bind(level, now =>
        {
            if (now > before) Celebrate();
            before = now;
        });
    }

    private void Celebrate()
    {
        if (!IsActiveInCanvas) return;

        sparks.Play();
        Path = new ContinuesPath().Add(PulseTime, progress => Transform.Scale = 1 + PulseGrowth * MathF.Sin(MathF.PI * progress));
    }
}
