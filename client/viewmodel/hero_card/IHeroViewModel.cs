namespace Brassfold.Cinderlot.ViewModel.HeroCard;

public interface ISimpleNameViewModel
{
    /// <summary>The name of a hero, or the text key of a monster's name.</summary>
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

/// <summary>The health of a hero in the forecast of a battle, with the expected change.</summary>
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

/// <summary>A hero or enemy on a card.</summary>
public interface IHeroViewModel : INameViewModel, IHealthViewModel, IRarityViewModel
{
    ulong Id { get; }
    string AppearanceKey { get; }
    IReadOnlyModelItem<decimal> Power { get; }
    IReadOnlyModelItem<string> ClassKey { get; }
}
