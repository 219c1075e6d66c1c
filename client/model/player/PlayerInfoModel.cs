namespace Brassfold.Cinderlot.Model;

public interface IPlayerInfoModel
{
    IReadOnlyModelItem<bool> IsNameSelected { get; }
    IReadOnlyModelItem<string?> Name { get; }
    IReadOnlyModelItem<long> Id { get; }
}

public interface IPlayerInfoModelInternal : IPlayerInfoModel
{
    void SetInfo(string? name, bool isNameSelected, long id);
    void SetNameLocaly(string name);
}

/// <summary>Contains the name and the ID of the current player.</summary>
public sealed class PlayerInfoModel : IPlayerInfoModelInternal
{
    private readonly ModelItem<bool> isNameSelected = new(false);
    private readonly ModelItem<string?> name = new(null);
    private readonly ModelItem<long> id = new(0);

    public IReadOnlyModelItem<bool> IsNameSelected => isNameSelected;

    public IReadOnlyModelItem<string?> Name => name;

    public IReadOnlyModelItem<long> Id => id;

    public void SetInfo(string? name, bool isNameSelected, long id)
    {
        this.name.Set(name);
        this.id.Set(id);
        this.isNameSelected.Set(isNameSelected);
    }

    public void SetNameLocaly(string name) => SetInfo(name, isNameSelected: true, id.Value);
}
