using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>Turns the image on the same object into the frame of a card, in the colour of the rarity.</summary>
[AddedBeside(typeof(Image))]
public sealed class RarityFrameView : Behaviour
{
    private static readonly Color Empty = Color.Parse("#575757");

    private IRarityViewModel? viewModel;

    public void Initialize(IRarityViewModel rarityViewModel)
    {
        viewModel = rarityViewModel;
        ResetColor();
    }

    /// <summary>Temporarily gives the frame another colour, such as the colour of an effect on the character.</summary>
    public void SetColor(Color color) => Show(Helper.GetSprite("widgets/card_frame_plain"), color);

    public void ResetColor()
    {
        if (viewModel is not null) Show(Helper.GetCardFrameSprite(viewModel.Rarity), Color.White);
    }

    public void SetEmpty() => SetColor(Empty);

    private void Show(Sprite frame, Color color)
    {
        Image image = Get<Image>()!;
        image.Sprite = frame;
        image.Color = color;
    }
}

/// <summary>Turns the image on the same object into the light behind a character, in the colour of the rarity.</summary>
[AddedBeside(typeof(Image))]
public sealed class RarityLightView : Behaviour
{
    public void Initialize(IRarityViewModel viewModel) => Get<Image>()!.Sprite = Helper.GetCardLightSprite(viewModel.Rarity);

    public void SetEmpty() => Get<Image>()!.Sprite = Helper.GetCardLightSprite(RarityEnum.Common);
}
