using Brassfold.Cinderlot.Model.Creatures.Hero;

namespace Brassfold.Cinderlot.ViewModel;

public interface IHeroPanelViewModel
{
    IReadOnlyModelItem<IHero?> Hero { get; }
    ModelItem<bool> IsLocked { get; }

    void OnPressed();
}

/// <summary>View-model of a squad's slot. A click selects a hero for an empty slot, or removes the hero from the slot.</summary>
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
