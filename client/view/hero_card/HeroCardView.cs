/*
 * Combines five views into one card and fills them all from the same view model. The properties
 * expose the parts, so that other code can address one of them directly.
 */
using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>A card with the upper body, name and health of a hero.</summary>
public sealed class HeroCardView : Behaviour
{
    private CharacterView characterView = null!;
    private HealthView healthView = null!;
    private NameView nameView = null!;
    private RarityFrameView rarityFrameView = null!;
    private RarityLightView rarityLightView = null!;

    public CharacterView CharacterView => characterView;

    public HealthView HealthView => healthView;

    public RarityFrameView RarityFrameView => rarityFrameView;

    public RarityLightView RarityLightView => rarityLightView;

    /// <summary>
    /// Can be called again for another hero: the character view destroys its old figure, and the
    /// health view drops its old binding.
    /// </summary>
    public void Initialize(IHeroViewModel viewModel)
    {
        characterView.Initialize(viewModel);
        healthView.Initialize(viewModel);
        nameView.Initialize(viewModel);
        rarityFrameView.Initialize(viewModel);
        rarityLightView.Initialize(viewModel);
    }
}
