using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

// PENDING(things): replace this whole file
public interface ITalismanWindowModel
{
    void SetTalisman(IItem? talisman, TalismanLocation location, ulong heroId);
}
