namespace Ruckus.Engine;

/// <summary>Clock synchronization: the server's time as a client knows it. It may run a little faster or slower for a while, but doesn't jump about.</summary>
sealed class SharedClock
{
    const double Span = 5, Jump = 0.25, Pace = 0.1;

    // How far ahead the server is: the datagram that was held up least says it best, so the greatest counts, of this span and the one before.
    double greatest = double.NegativeInfinity, greatestBefore = double.NegativeInfinity, spanBegan;
    double ahead, heardAt = double.NegativeInfinity;

    internal double At(double now) => double.IsNegativeInfinity(heardAt) ? 0 : Math.Max(0, now + ahead);

    /// <param name="way">The shortest time that a datagram takes from there to here.</param>
    internal void Hear(double time, double now, double way)
    {
        if (now - spanBegan > Span)
            (greatestBefore, greatest, spanBegan) = (greatest, double.NegativeInfinity, now);
        greatest = Math.Max(greatest, time - now);
        var off = Math.Max(greatest, greatestBefore) + way - ahead;
        var most = (now - heardAt) * Pace;
        ahead += Math.Abs(off) > Jump || double.IsInfinity(most) ? off : Math.Clamp(off, -most, most);
        heardAt = now;
    }
}
