namespace Brassfold.Cinderlot.Model.Manor;

// PENDING(people)
public interface IPlayerResourcesModel
{
    IReadOnlyDictionary<ResourceEnum, IReadOnlyModelItem<float>> Resources { get; }

    void AddResources(ResourceEnum type, float amount, bool force);
    void Subtract(ResourceEnum type, float amount);
}
