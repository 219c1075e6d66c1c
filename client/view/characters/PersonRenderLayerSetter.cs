using System.Numerics;
using Cinderlot.Engine.Animation;

namespace Brassfold.Common.View;

/// <summary>Controls how a character is drawn: its drawing order, tint, blinking, cropping and the animation of its death.</summary>
public sealed partial class PersonRenderLayerSetter : Behaviour
{
    private const int OrdersPerPerson = 100;
    private const int LastSlot = 326;
    private const float BlinkTime = 2;

    private static readonly Curve BlinkStrength = new(new(0, 0), new(0.1f, 0.9f), new(0.4f, 0.4f), new(0.55f, 0.9f), new(0.9f, 0));

    private static int allPersonsCounter;

    private readonly Material personMat = new(Shader.FigureBody);
    private readonly Material outlineMat = new(Shader.FigureOutline);
    private readonly Material shadowMat = new(Shader.FigureShadow);

    private FigureRenderer figure = null!;
    private float blinkTime = BlinkTime;
    private bool enableCrop;
    private bool orderSettedManually;

    public FigureRenderer Figure => figure;

    /// <summary>The factor by which the character is enlarged as an enemy in a battle. It is 1 for most characters.</summary>
    public float Size { get; set; } = 1;

    public Color TintColor
    {
        get => personMat.GetColor("_tint_color");
        set => personMat.SetColor("_tint_color", value);
    }

    /// <summary>Moves the character to its own range of sorting orders. Within this range, its parts keep their order.</summary>
    public void SetPersonSortingOrder(int newPersonOrder)
    {
        int firstOrder = Math.Clamp(newPersonOrder, 0, LastSlot) * OrdersPerPerson;
        foreach (Renderer part in GetAllInChildren<Renderer>(includeInactive: true))
        {
            part.SortingLayer = SortingLayer.CreaturesLayer;
            part.SortingOrder = firstOrder + part.SortingOrder % OrdersPerPerson;
        }

        orderSettedManually = true;
    }

    public void Blink() => SetBlinkTime(0);

    public void StopBlink() => SetBlinkTime(BlinkTime);

    public void TurnGrey() => personMat.SetKeyword("_GREY_ON", true);

    /// <summary>Shows only the part of the character within this area, in world coordinates, and hides the shadow.</summary>
    public void SetWorldSpaceCrop(Rect cropRect)
    {
        personMat.SetVector("_crop_rect", new(cropRect.Center, cropRect.Width, cropRect.Height));
        personMat.SetKeyword("_CROP_ON", true);
        if (enableCrop) return;

        enableCrop = true;
        UpdateMaterialStack();
    }

    /// <summary>
    /// Creates a rectangle around the character, so that a tutorial can point at the character. The rectangle gets the same parent as
    /// <paramref name="trans"/>.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public RectTransform GetTutorRect(Transform trans)
    {
        SceneObject area = SceneObject.WithRect("rect_for_tutor", trans.Parent);
        area.Add<LayoutElement>().IgnoreLayout = true;

        var rect = (RectTransform)area.Transform;
        Rect bounds = figure.Bounds;
        rect.AnchorMin = new Vector2(0.5f);
        rect.AnchorMax = new Vector2(0.5f);
        rect.SizeDelta = bounds.Size / rect.WorldScale.X;
        rect.Position = new(bounds.Center, Transform.Position.Z);
        return rect;
    }

    protected override void OnStarted()
    {
        UpdateMaterialStack();

        // In a window, the character needs no sorting order, because it is drawn in the order of the objects, like any image.
        if (orderSettedManually || GetInParents<Canvas>() is not null) return;

        allPersonsCounter = (allPersonsCounter + 1) % 100;
        SetPersonSortingOrder(allPersonsCounter);
    }

    protected override void OnFrame()
    {
        if (deathProcessed) Dissolve();
        if (blinkTime < BlinkTime) SetBlinkTime(blinkTime + Time.Delta);
    }

    private void SetBlinkTime(float seconds)
    {
        blinkTime = seconds;
        outlineMat.SetFloat("_CHAR_OUTLINE_ANIM", BlinkStrength.Evaluate(seconds / BlinkTime));
        UpdateMaterialStack();
    }

    private void UpdateMaterialStack()
    {
        List<Material> stack = [personMat];
        if (blinkTime < BlinkTime) stack.Add(outlineMat);
        if (!enableCrop) stack.Add(shadowMat);
        figure.Materials = stack;
    }
}
