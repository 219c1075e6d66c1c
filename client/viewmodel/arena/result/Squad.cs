using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.ViewModel.Arena;

public interface ISquad
{
    IReadOnlyModelItem<string> Nickname { get; }
    IReadOnlyModelItem<decimal> Power { get; }
    IReadOnlyModelItem<IReadOnlyCollection<IHeroViewModel>> Heroes { get; }
}

/// <summary>One of the two squads in a finished arena battle.</summary>
public sealed class Squad(string nickname, IReadOnlyCollection<IHeroViewModel> heroes) : ISquad
{
    public IReadOnlyModelItem<string> Nickname { get; } = new ModelItem<string>(nickname);
    public IReadOnlyModelItem<decimal> Power { get; } = new ModelItem<decimal>(heroes.Sum(hero => hero.Power.Value));
    public IReadOnlyModelItem<IReadOnlyCollection<IHeroViewModel>> Heroes { get; } =
        new ModelItem<IReadOnlyCollection<IHeroViewModel>>(heroes);
}
