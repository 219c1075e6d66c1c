/*
 * Tests two layout components on plain boxes: one copies the rectangle of another element, the
 * other moves its pivot with the aspect ratio of the screen. Box creates the elements inside the
 * one image of a shared TestWindow.
 */
using System.Numerics;
using Cinderlot.Engine.Animation;

namespace Cinderlot.Client.View.Tests.Widgets;

public sealed class BoxLayoutTests : IDisposable
{
    private readonly TestWindow test = new("Well", _ => { });

    public void Dispose() => test.Dispose();

    /// <summary>
    /// A maximum of 0 means no limit, so the width stays 400, while 300 cuts it down.
    /// </summary>
    [Theory]
    [InlineData(0, 400)]
    [InlineData(300, 300)]
    public void A_layout_element_can_copy_the_position_and_the_size_of_another_element(float maxWidth, float width)
    {
        RectTransform model = Box(400, 100);
        model.AnchoredPosition = new(33.3f, -70);
        var fitter = Box(10, 10).Owner.Add<NonParentUiFitter>();

        fitter.CopyFrom = model;
        fitter.CopyPosition = true;
        fitter.MaxWidth = maxWidth;
        test.Stage.RunFrames();

        Assert.Equal(new Vector2(width, 100), fitter.RectTransform.SizeDelta);
        Assert.Equal(0, Vector3.Distance(model.Position, fitter.Transform.Position), tolerance: 0.01f);
    }

    [Theory]
    [InlineData(1.5f, 2f, 0.3, 0.7)]
    [InlineData(2f, 2.4f, 0.2, 0.2)] // the nearest known aspect ratio is used
    public void The_pivot_of_a_wide_image_depends_on_the_aspect_ratio_of_the_screen(float squat, float tall, float least, float most)
    {
        // The screen ratio lies between 1.5 and 2: the first curve blends its pivots, the second
        // stays at its first key, 0.2.
        var view = Box(100, 100).Owner.Add<AdaptiveHorizontalPivotView>();
        view.RatioPivotOffset = new Curve(new CurveKey(squat, 0.2f), new CurveKey(tall, 0.8f));

        view.UpdatePosition();

        Assert.InRange(view.RectTransform.Pivot.X, least, most);
    }

    private RectTransform Box(float width, float height)
    {
        // Single requires that boxes carry no Image themselves, or a second call would throw.
        var box = (RectTransform)SceneObject.WithRect("box", test.Stage.Views<Image>().Single().Transform).Transform;
        box.SizeDelta = new(width, height);
        return box;
    }
}
