namespace Brassfold.Cinderlot.ViewModel.HeroCard;

public interface ISimpleNameViewModel
{
    /// <summary>A hero's own name, or the key of a monster's.</summary>
    string Name { get; }

    bool IsHero { get; }
}

public interface INameViewModel : ISimpleNameViewModel
{
    CharacterRoleEnum Role { get; }
}

public interface IHealthViewModel
{
    IReadOnlyModelItem<decimal> CurrentHealth { get; }
    decimal MaxHealth { get; }
}

/// <summary>Health together with a change that is expected.</summary>
public interface IHealthDeltaViewModel
{
    decimal CurrentHealth { get; }
    decimal MaxHealth { get; }
    decimal Delta { get; }
}

public interface IRarityViewModel
{
    RarityEnum Rarity { get; }
}

/// <summary>Anybody who can stand on a card.</summary>
public interface IHeroViewModel : INameViewModel, IHealthViewModel, IRarityViewModel
{
    ulong Id { get; }
    string AppearanceKey { get; }
    IReadOnlyModelItem<decimal> Power { get; }
    IReadOnlyModelItem<string> ClassKey { get; }
}
