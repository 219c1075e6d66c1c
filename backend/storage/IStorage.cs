namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>The game's data files as the host hands them to the rules.</summary>
public interface IStorage
{
    /// <exception cref="Exceptions.NotFoundException">There is no file of that name.</exception>
    IStorageFile GetFile(string fileName);
}
