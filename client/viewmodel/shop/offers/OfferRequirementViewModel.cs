using Brassfold.Cinderlot.Model.Shop;

namespace Brassfold.Cinderlot.ViewModel.Shop;

public interface IOfferRequirementViewModel
{
    IReadOnlyModelItem<bool> Match { get; }
}

public interface IArenaLeagueOfferRequirementViewModel : IOfferRequirementViewModel
{
    string LeagueKey { get; }
}

/// <summary>The league that an offer asks for, and whether the player has reached it.</summary>
public sealed class ArenaLeagueOfferRequirementViewModel(IArenaLeagueOfferRequirement requirement) : IArenaLeagueOfferRequirementViewModel
{
    public IReadOnlyModelItem<bool> Match => requirement.Match;

    public string LeagueKey => requirement.LeagueKey;
}

/// <summary>Picks the view-model for a requirement by its kind.</summary>
public static class OfferRequirementViewModelFactory
{
    public static IOfferRequirementViewModel Create(IOfferRequirement requirement) => requirement is IArenaLeagueOfferRequirement league
        ? new ArenaLeagueOfferRequirementViewModel(league)
        : throw new NotSupportedException($"Type {requirement.GetType().Name} is not supported in OfferRequirementViewModelFactory.Create");
}
