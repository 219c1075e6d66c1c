namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A rarity in which the workshop can craft equipment.</summary>
public sealed record RarityButtonModel(RarityEnum Rarity) : INewNotificationEntity, IEquatable<RarityEnum>
{
    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.RarityCraft;

    public string EntityKey => Rarity.ToString();

    public bool Equals(RarityEnum other) => Rarity == other;
}
