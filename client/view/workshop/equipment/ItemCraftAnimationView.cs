using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>A thing comes out of the fire. It stays white hot until it is approved; the rarer it is, the longer it takes.</summary>
public sealed class ItemCraftAnimationView : Behaviour
{
    private const float DegreesPerSecond = 6;
    private const float StepsPerSecond = 30;
    private const float RunOutSeconds = 2;

    private Animator animator = null!;
    private Image ironCog = null!;
    private Image brassCog = null!;
    private Image icon = null!;
    private Image hotIcon = null!;
    private Image[] backColorChange = [];
    private ParticleSystem finalSparks = null!;
    private float turned;
    private float spin;
    private bool isAtRest;
    private bool isHurried;

    /// <summary>Raised when the thing begins to cool. Nothing is left to hurry then.</summary>
    public event Action? OnCool;

    /// <summary>Raised when the finished thing stands still.</summary>
    public event Action? OnRest;

    public void ShowAnimation(string iconPath, RarityEnum rarity)
    {
        icon.Sprite = Helper.GetSprite(iconPath);
        hotIcon.Sprite = Helper.GetSprite($"workshop/white_hot/{iconPath}");
        foreach (Image light in backColorChange) light.Color = Helper.GetRarityColor(rarity);
        finalSparks.StartColor = Helper.GetRarityColor(rarity);

        spin = 1;
        isAtRest = false;
        isHurried = false;
        animator.SetBool("approve", false);
        animator.SetBool("fast_show", false);
        animator.SetFloat("speed", GetSpeed(rarity));
        animator.Play("reveal");
    }

    public void HideAnimation() => animator.Play("hidden");

    /// <summary>Leaves out all that is still to come, the cogs' running out too.</summary>
    public void ForceAnimation()
    {
        isHurried = true;
        animator.SetBool("fast_show", true);
    }

    public void Approve() => animator.SetBool("approve", true);

    public static float GetSpeed(RarityEnum rarity) => Math.Clamp((5 - (int)rarity) * 0.2f + 0.4f, 0.6f, 1);

    /// <summary>Called by the animation.</summary>
    public void Cool() => OnCool?.Invoke();

    /// <summary>Called by the animation.</summary>
    public void Rest()
    {
        isAtRest = true;
        if (isHurried) spin = 0;
        OnRest?.Invoke();
    }

    /// <summary>The cogs move in steps, and run out in the end: each movement has the whole screen painted anew.</summary>
    protected override void OnFrame()
    {
        if (spin <= 0) return;

        if (isAtRest) spin -= Time.Delta / RunOutSeconds;
        turned += DegreesPerSecond * Math.Max(0, spin) * Time.Delta;
        float angle = MathF.Floor(turned * StepsPerSecond / DegreesPerSecond) * DegreesPerSecond / StepsPerSecond;
        ironCog.Transform.Angle = angle;
        brassCog.Transform.Angle = -angle;
    }
}
