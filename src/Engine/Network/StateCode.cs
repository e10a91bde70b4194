namespace Ruckus.Engine;

/// <summary>The delta compression of states: each is written as what differs from an older one. A unit that walks straight on takes four bytes.</summary>
static class StateCode
{
    /// <summary>The reader remembers so many states of a view.</summary>
    internal const int Remembered = 32;

    internal static int MostBytes(int length) => 7 + length * 9 / 8;

    /// <param name="since">The datagram that the older state was in; -1 when there is none.</param>
    internal static void Write(Bits bits, int id, ref int lastId, int number, int since, ref int lastSince, byte[] old, byte[] now)
    {
        bits.Write(true);
        var step = id - lastId;
        bits.Write(step == 1);
        if (step != 1)
        {
            bits.Write(step is > 1 and <= 17);
            bits.Write(step is > 1 and <= 17 ? step - 2 : id, step is > 1 and <= 17 ? 4 : 16);
        }
        lastId = id;

        bits.Write(since == lastSince);
        if (since != lastSince)
            bits.Write(since < 0 ? 0 : number - since, 16);
        lastSince = since;

        if (since < 0)
            bits.Write(now.Length, 8);
        for (var i = 0; i < now.Length; i++)
        {
            var isNew = since < 0 || now[i] != old[i];
            if (since >= 0)
                bits.Write(isNew);
            if (isNew)
                bits.Write(now[i], 8);
        }
    }
}
