using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

public interface IHeroPanelViewModel
{
    IReadOnlyModelItem<IHero?> Hero { get; }
    ModelItem<bool> IsLocked { get; }

    void OnPressed();
}

/// <summary>One place in a squad that is being put together.</summary>
/// <param name="index">The number of the place.</param>
/// <param name="context">The squad.</param>
/// <param name="shown">Who is shown there, if that is not always who has the place.</param>
public sealed class HeroPanelViewModel(int index, IHeroesPanelContext context, IReadOnlyModelItem<IHero?>? shown = null)
    : IHeroPanelViewModel
{
    public IReadOnlyModelItem<IHero?> Hero { get; } = shown ?? context.HeroesForReserve[index];

    public ModelItem<bool> IsLocked { get; } = new(false);

    public void OnPressed()
    {
        if (IsLocked.Value) return;

        if (Hero.Value is null) context.OpenChoosePanel(index);
        else context.RemoveHero(index);
    }
}
