namespace Ruckus.Content;

/// <summary>Parts a sound into what lies below a pitch and what lies around it. The pitch may move while it runs.</summary>
struct Filter
{
    float first, second, damp, a, b, c;

    public void Tune(float hz, float narrow)
    {
        var open = MathF.Tan(MathF.PI * Math.Min(hz, Tape.Rate * 0.45f) / Tape.Rate);
        damp = 1 / narrow;
        a = 1 / (1 + open * (open + damp));
        b = open * a;
        c = open * b;
    }

    public (float Below, float Around) Hear(float sound)
    {
        var rest = sound - second;
        var around = a * first + b * rest;
        var below = second + b * first + c * rest;
        first = 2 * around - first;
        second = 2 * below - second;
        return (below, around * damp);
    }
}
