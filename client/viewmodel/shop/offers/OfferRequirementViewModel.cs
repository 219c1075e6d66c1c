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

/// <summary>The league that the player must have reached for an offer.</summary>
public sealed class ArenaLeagueOfferRequirementViewModel(IArenaLeagueOfferRequirement requirement) : IArenaLeagueOfferRequirementViewModel
{
    public IReadOnlyModelItem<bool> Match => requirement.Match;

    public string LeagueKey => requirement.LeagueKey;
}

/// <summary>Creates the view-model that matches the type of an offer's requirement.</summary>
public static class OfferRequirementViewModelFactory
{
    public static IOfferRequirementViewModel Create(IOfferRequirement requirement) => requirement is IArenaLeagueOfferRequirement league
        ? new ArenaLeagueOfferRequirementViewModel(league)
        : throw new NotSupportedException($"Type {requirement.GetType().Name} is not supported in OfferRequirementViewModelFactory.Create");
}
