using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>
/// The animation of an item that is being crafted. The item remains white-hot until the server has confirmed the crafting. For epic and
/// rarer items, the animation takes longer.
/// </summary>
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

    /// <summary>Raised when the item begins to cool. The window for equipment then hides its skip button.</summary>
    public event Action? OnCool;

    /// <summary>Raised when the animation has ended.</summary>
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

    public void HideAnimation()
    {
        // If the player closes the window during the animation, Rest is not called, and the hidden cogs would cause redraws forever.
        spin = 0;
        animator.Play("hidden");
    }

    /// <summary>Skips the rest of the animation, including the last turns of the cogs.</summary>
    public void ForceAnimation()
    {
        isHurried = true;
        animator.SetBool("fast_show", true);
    }

    public void Approve() => animator.SetBool("approve", true);

    public static float GetSpeed(RarityEnum rarity) => Math.Clamp((5 - (int)rarity) * 0.2f + 0.4f, 0.6f, 1);

    /// <summary>Raises <see cref="OnCool"/>. The animation calls this method when the item begins to cool.</summary>
    public void Cool() => OnCool?.Invoke();

    /// <summary>Raises <see cref="OnRest"/>. The animation calls this method when it ends.</summary>
    public void Rest()
    {
        isAtRest = true;
        if (isHurried) spin = 0;
        OnRest?.Invoke();
    }

    /// <summary>Turns the cogs in steps and stops them after the animation, because each movement redraws much of the screen.</summary>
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
