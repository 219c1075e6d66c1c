namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>The game's data files that the host provides to the rules.</summary>
public interface IStorage
{
    /// <exception cref="Exceptions.NotFoundException">There is no file with this name.</exception>
    IStorageFile GetFile(string fileName);
}
