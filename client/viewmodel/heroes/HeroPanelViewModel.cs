using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

public interface IHeroPanelViewModel
{
    IReadOnlyModelItem<IHero?> Hero { get; }
    ModelItem<bool> IsLocked { get; }

    void OnPressed();
}

/// <summary>One place in a squad that is being put together.</summary>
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
