using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The window that lists the classes to which a hero can be promoted.</summary>
public sealed class PromoteHeroView : DefaultAnimatedView
{
    private readonly List<PromoteHeroDataItemView> cards = [];

    private TextLabel titleText = null!;
    private PromoteHeroDataItemView promoteDataViewPrototype = null!;
    private ButtonInfo backButtonInfo = null!;

    [Inject]
    public void Initialize(IPromoteHeroViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "title_hero_change_class_window");
        BindButton(backButtonInfo, "close", viewModel.Leave);
        BindToChangeCollection(viewModel.PromoteHeroDataViewModels, Show);
    }

    private void Show(IReadOnlyList<IHeroPromoteDataItemViewModel> choices)
    {
        cards.DestroyAll();
        cards.AddRange(choices.Select(choice => promoteDataViewPrototype.Clone(card => card.Startup(choice))));
    }
}
