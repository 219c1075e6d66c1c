using Brassfold.Cinderlot.ViewModel.HeroCard;
using Brassfold.Common.Model.Assets;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>Shows an animated character in a box. If the character has no figure, a still image is shown.</summary>
public sealed class CharacterView : Behaviour
{
    /// <summary>How far the centre of the face is above the centre of the box, as a fraction of the box's longer side.</summary>
    private const float Low = 0.14f;

    private Image image = null!;

    /// <summary>The parent of the character. Its scale and position determine which part of the character the box shows.</summary>
    private Transform viewParent = null!;

    /// <summary>The length of the box's longer side, as a multiple of the width of the face.</summary>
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

    // Updated in each frame, because the card may move, scroll or grow.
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
