using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

public interface IHeroPanelViewModel
{
    IReadOnlyModelItem<IHero?> Hero { get; }
    ModelItem<bool> IsLocked { get; }

    void OnPressed();
}

/// <summary>
/// View-model of a slot in a squad. A click on an empty slot opens the selection of heroes, and a click on a filled slot removes its hero.
/// </summary>
public sealed class HeroPanelViewModel(int index, IHeroesPanelContext context) : IHeroPanelViewModel
{
    public IReadOnlyModelItem<IHero?> Hero => context.HeroesForReserve[index];

    public ModelItem<bool> IsLocked { get; } = new(false);

    public void OnPressed()
    {
        if (IsLocked.Value) return;

        if (Hero.Value is null) context.OpenChoosePanel(index);
        else context.RemoveHero(index);
    }
}
