namespace Ruckus.Engine;

/// <summary>How values of a type become bytes and back.</summary>
public static class Codecs
{
    /// <summary>Registers a record; its arrays come along. Once in each process, before the first call that carries it.</summary>
    public static void Register<T>(Action<Packet, T> write, Func<Packet, T> read) => throw new NotImplementedException();
}
