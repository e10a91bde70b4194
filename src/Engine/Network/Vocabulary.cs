namespace Ruckus.Engine;

/// <summary>The string table of a connection: names that both ends have told each other.</summary>
sealed class Vocabulary
{
    /// <summary>The first byte of a message that tells a name.</summary>
    internal const byte Telling = 0;

    /// <summary>Names from a server, and from a client, who has far fewer things to say and may be anybody.</summary>
    const int Most = 4096, MostOfClient = 500, Longest = 200;

    static readonly Packet message = new();

    readonly HashSet<int> told = [];
    readonly Dictionary<uint, HeardName> heard = [];

    /// <summary>Before a message that uses a name.</summary>
    internal void Tell(int name, Connection to, double time)
    {
        if (!told.Add(name))
            return;
        message.Clear().PutByte(Telling);
        message.PutCount((uint)name);
        message.Write(Names.Find(name).Text);
        to.Send(message.Written, time);
    }

    /// <summary>Bytes of the names that it has told and nobody else.</summary>
    internal int Weight { get; private set; }

    internal void Learn(Packet message, bool isClient)
    {
        var number = message.TakeCount();
        if (heard.Count >= (isClient ? MostOfClient : Most) || heard.ContainsKey(number))
            throw new BadPacketException("too many names"); // one that is told again and again would weigh more and more
        if (message.Left > Longest)
            throw new BadPacketException($"a name of {message.Left} bytes");
        var text = message.Read<string>();
        if (text.Any(letter => letter is < ' ' or > '~'))
            throw new BadPacketException("a name that isn't one"); // it would be logged, and could write lines of its own there
        var name = heard[number] = HeardName.Of(text);
        Weight += name.IsShared ? 0 : name.Text.Length * sizeof(char);
    }

    internal bool Knows(uint number) => heard.ContainsKey(number);
    internal HeardName Find(uint number) => heard.TryGetValue(number, out var name) ? name : throw new BadPacketException($"name {number} was never told");
}
