using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>A character that breathes within its box; one without a figure is shown as a still picture.</summary>
public sealed class CharacterView : Behaviour
{
    /// <summary>How far below the middle of the face the middle of the box lies, as a share of what is in sight.</summary>
    private const float Low = 0.14f;

    private Image image = null!;

    /// <summary>Holds the character at the size and place that this box asks for; the character's own scale is left to its death.</summary>
    private Transform viewParent = null!;

    /// <summary>How many times larger than the face the longer side of the box is.</summary>
    public float Wide { get; set; } = 1.5f;

    [SetByCode]
    public PersonRenderLayerSetter? PersonRenderLayerSetter { get; private set; }

    public void Initialize(IHeroViewModel viewModel) => Initialize(viewModel.AppearanceKey);

    public void Initialize(string appearanceKey)
    {
        PersonRenderLayerSetter?.Owner.Destroy();
        PersonRenderLayerSetter = Stage.Resources.Load<Figure>("figures/" + appearanceKey) is null
            ? null
            : ResourceLoader.Load<PersonRenderLayerSetter>("CharAnims/Prefabs/" + appearanceKey)?.CloneChild(viewParent);

        image.Enabled = PersonRenderLayerSetter is null;
        if (image.Enabled) image.Sprite = Helper.GetHeroSprite(appearanceKey);
        FitCharacter();
    }

    public void DoDeath() => PersonRenderLayerSetter?.DoDeath();

    // In every frame: the card may move, scroll or grow.
    protected override void OnLateFrame() => FitCharacter();

    private void FitCharacter()
    {
        if (PersonRenderLayerSetter is not { } person) return;

        Rect box = RectTransform.Rect;
        Rect face = person.Figure.FaceBox;
        float side = Math.Max(box.Width, box.Height);
        float scale = side / (face.Width * Wide);
        viewParent.Scale = scale;
        viewParent.LocalPosition = new(box.Center.X - face.Center.X * scale, box.Center.Y - face.Center.Y * scale + side * Low, 0);
        person.SetWorldSpaceCrop(RectTransform.WorldRect);
    }
}
