namespace Zelkor.ZelkorLib.Services;

/// <summary>Encodes the bodies of requests and decodes those of responses.</summary>
public interface IProtocolSerializer
{
    /// <returns>A readable, seekable stream, which the caller rewinds and disposes.</returns>
    Task<Stream> SerializeAsync<T>(T objectToSerialize);

    Task<T> DeserializeAsync<T>(Stream streamToDeserialize);
}
