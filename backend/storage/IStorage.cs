namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>Gives the code of the game rules access to the game's data files, which the host provides.</summary>
public interface IStorage
{
    /// <exception cref="Exceptions.NotFoundException">There is no file with this name.</exception>
    IStorageFile GetFile(string fileName);
}
