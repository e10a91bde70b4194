namespace Ruckus.Engine;

/// <summary>Receives snapshots: the states that come from the server.</summary>
sealed class StateSink
{
    sealed class Heard
    {
        internal readonly (int number, byte[] state)[] Past = [.. Enumerable.Repeat((-1, Array.Empty<byte>()), StateCode.Remembered + 1)];
        internal int Next, Newest = -1;
        internal byte[] State = [];
    }

    readonly Dictionary<int, Heard> heard = [];
    readonly Bits bits = new();
    int newest = -1;

    /// <summary>When the newest states were sent.</summary>
    internal double SentAt { get; private set; }
    internal bool HasNews { get; set; }

    internal byte[]? Find(int view) => heard.TryGetValue(view, out var known) ? known.State : null;
    internal void Forget(int view) => heard.Remove(view);

    /// <summary>Reads the rest of a datagram. One that comes late still counts as known from then on, but changes nothing.</summary>
    internal void Read(Packet datagram, int number, double sentAt)
    {
        bits.Open(datagram.Take(datagram.Left));
        var (id, since) = (0, -1);
        while (bits.ReadBool())
        {
            id = bits.ReadBool() ? id + 1 : bits.ReadBool() ? id + 2 + bits.Read(4) : bits.Read(16);
            if (!bits.ReadBool())
                since = bits.Read(16) is var back and > 0 ? number - back : -1;
            if (!heard.TryGetValue(id, out var view))
                heard[id] = view = new();
            var old = since < 0 ? null : Array.Find(view.Past, one => one.number == since).state
                ?? throw new BadPacketException("a state that builds on an unknown one");
            var length = old?.Length ?? bits.Read(8);
            ref var place = ref view.Past[view.Next++ % view.Past.Length];
            var state = place.state.Length == length ? place.state : new byte[length];
            for (var i = 0; i < length; i++)
                state[i] = old is null || bits.ReadBool() ? (byte)bits.Read(8) : old[i];
            place = (number, state);
            if (number > view.Newest)
                (view.Newest, view.State) = (number, state);
        }
        if (number > newest)
            (newest, SentAt, HasNews) = (number, sentAt, true);
    }
}
