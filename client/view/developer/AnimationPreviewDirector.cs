using Brassfold.Cinderlot;

namespace Brassfold.Common.View;

/// <summary>Activates a list of animated objects one after another, so that a designer can watch each from its first frame.</summary>
public sealed class AnimationPreviewDirector : CustomBehaviour
{
    private SceneObject[] playList = [];
    private TextLabel? name = null;
    private Image? visulaTrigger = null;
    private double shownAt = double.NegativeInfinity;

    public float StepTime { get; set; } = 2;

    protected override void OnStarted()
    {
        name?.Text = " ";
        Path = new ContinuesPath().Wait(1);
        foreach (SceneObject entry in playList)
        {
            entry.SetActive(false);
            Path.Add(() => Show(entry)).Wait(StepTime);
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        visulaTrigger?.Color = new Color(Mathf.Clamp01(1.2f - (float)(Time.Now - shownAt)), 0, 0);
    }

    private void Show(SceneObject entry)
    {
        shownAt = Time.Now;
        entry.SetActive(true);
        name?.Text = entry.Name;
    }
}
