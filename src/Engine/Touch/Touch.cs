/*
 * Answers rays and reports touches, working on the slots that Colliders keeps in words of 64 bits.
 * For a ray, the outer balls pick candidates and each candidate's own Meets decides, the ray
 * growing shorter with each hit taken. Report has two halves: first Look compares what every
 * looking collider touches now with its Inside bits and queues the differences, then the queue is
 * told to the objects. Both ways begin with Settle, since rows and bits are out of date until
 * then.
 */
using System.Numerics;

namespace Ruckus.Engine;

public readonly record struct Hit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>
    /// Only for a real hit: a miss leaves the default Hit, which has no collider to ask.
    /// </summary>
    public SceneObject Object => Collider.Object;
}

/// <summary>Finds out what touches, and what a ray meets.</summary>
public static class Touch
{
    readonly record struct News(Collider Noticer, Collider Other, Hook What);

    /// <summary>
    /// Look fills it, Report reads and empties it. Nothing may look while Report goes through it,
    /// because a List must not change under a foreach.
    /// </summary>
    static readonly List<News> news = [];

    /// <summary>The nearest hit on the layers of the mask. Sensors, and bodies that hold the starting point, are not hit.</summary>
    /// <param name="passes">What the ray goes through as if it weren't there.</param>
    public static bool Ray(Vector3 from, Vector3 way, float length, int mask, out Hit hit, Predicate<Collider>? passes = null)
    {
        Colliders.Settle();
        hit = default;
        way = Vector3.Normalize(way);
        for (var word = 0; word < Colliders.Words; word++)
        {
            if (Colliders.Bodies(word) == 0)
                continue;
            var crossed = Colliders.OnWay(word, from, way, length, mask) & Colliders.Bodies(word);
            for (; crossed != 0; crossed &= crossed - 1)
            {
                var collider = Colliders.At(word, crossed);
                // A copy, because a collider that the caller lets the ray pass must not shorten
                // it. A hit that counts does, so any later one has to be nearer.
                var reach = length;
                if (collider.Meets(from, way, ref reach, out var normal) && passes?.Invoke(collider) != true)
                    (length, hit) = (reach, new(collider, from + way * reach, normal, reach));
            }
        }
        return hit.Collider is not null;
    }

    /// <summary>Finds out who came, stayed and left since the last collision step, and then tells it.</summary>
    internal static void Report()
    {
        Colliders.Settle();
        for (var word = 0; word < Colliders.Words; word++)
            for (var looking = Colliders.Looking(word); looking != 0; looking &= looking - 1)
                Look(Colliders.At(word, looking));
        // This comes before the telling: whatever components add or move in answer is marked as
        // changed afterwards, and the mark must last until the next step.
        Colliders.AllHaveLooked();

        foreach (var (noticer, other, what) in news)
        {
            // Earlier news may have led to one of the two being switched off: then the pair is forgotten.
            if (!noticer.Remembers(other))
                continue;
            // Look left the bit in Inside, or the pair would have been skipped above as forgotten.
            if (what == Hook.TouchLeft)
                noticer.Forget(other);
            Tell(noticer.Object, what, other);
            if (noticer.ReportsTo != null && noticer.ReportsTo != noticer.Object)
                Tell(noticer.ReportsTo, what, other);
        }
        news.Clear();
    }

    static void Look(Collider noticer)
    {
        var looksAtAll = noticer.Sweeps || Colliders.HasChanged(noticer);
        var wantsStays = WantsStays(noticer);
        if (!looksAtAll && !wantsStays && !Colliders.HaveChanged)
            return;
        var form = noticer.Look();
        if (noticer.Inside.Length < Colliders.Words)
            Array.Resize(ref noticer.Inside, Colliders.Words);
        for (var word = 0; word < Colliders.Words; word++)
        {
            // Slots whose answer may differ from last time: all of them if the noticer itself
            // changed or sweeps, otherwise only those that changed.
            var unsure = looksAtAll ? ulong.MaxValue : Colliders.Changed(word);
            if (unsure == 0 && !wantsStays)
                continue;
            var bodies = noticer.IsSensor ? Colliders.Bodies(word) : 0;
            var sensors = noticer.NoticesSensors ? Colliders.Sensors(word) : 0;
            var before = noticer.Inside[word];
            var among = (bodies | sensors) & unsure;
            if ((before | among) == 0)
                continue;
            // Slots that are not unsure keep their old answer. With before 0110, unsure 0011 and
            // 0001 found touching, now is 0101: 0001 came, 0010 left, 0100 stayed.
            var now = before & ~unsure | Touching(form, word, noticer.Notices, among);
            for (var came = now & ~before; came != 0; came &= came - 1)
            {
                var other = Colliders.At(word, came);
                // Colliders of one object don't notice each other. The bit stays out of Inside, so
                // no stay or leave can follow.
                if (ReferenceEquals(other.Object, noticer.Object))
                    continue;
                noticer.Inside[word] |= First(came);
                news.Add(new(noticer, other, Hook.TouchEntered));
            }
            for (var left = before & ~now; left != 0; left &= left - 1)
                news.Add(new(noticer, Colliders.At(word, left), Hook.TouchLeft));
            if (wantsStays)
                for (var stayed = before & now; stayed != 0; stayed &= stayed - 1)
                    news.Add(new(noticer, Colliders.At(word, stayed), Hook.TouchStayed));
        }
    }

    static ulong Touching(in Volume form, int word, int mask, ulong among)
    {
        if (among == 0)
            return 0;
        var near = Colliders.Near(word, form.Middle, form.Reach, mask, out var within) & among;
        // If the noticer is a ball, whatever lies wholly within it touches for certain. Other
        // forms don't fill their outer ball, so all that are near need the exact test.
        for (var unsure = form.IsBall ? near & ~within : near; unsure != 0; unsure &= unsure - 1)
            if (!Volume.Touch(form, Colliders.At(word, unsure).Volume))
                near &= ~First(unsure);
        return near;
    }

    /// <summary>
    /// The lowest set bit alone: 1100 gives 0100, the same slot that Colliders.At picks.
    /// </summary>
    static ulong First(ulong bits) => bits & ~(bits - 1);

    static bool WantsStays(Collider noticer) =>
        noticer.Object.Wants(Hook.TouchStayed) || noticer.ReportsTo != null && noticer.ReportsTo.Wants(Hook.TouchStayed);

    static void Tell(SceneObject who, Hook what, Collider other)
    {
        // Asked at the time of telling, since earlier news may have switched the object off.
        if (!who.Wants(what) || !who.IsActiveInScene)
            return;
        for (var i = 0; i < who.ComponentList.Count; i++)
            who.ComponentList[i].Call(what, other);
    }
}
