/*
 * Puts marks on a health bar and takes them off by hand. Picture marks form a stack, whose height
 * also tells which factory in basicMarks comes next; the steps and the clock have one field each.
 * The bar must be set before the first call that adds something.
 */
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The marks of a health bar: pictures below it, steps and a clock above.</summary>
public sealed class testMarksHpBars : Component
{
    public List<Func<BasicMark>> basicMarks = [];
    public HealthBarController hpBar = null!;
    public InputField? progressInput;

    readonly List<BasicMark> added = [];
    ProgressMark? progressMarks;
    TimeProgressMark? progressMarkFill;

    /// <summary>So many pictures are there.</summary>
    public int index => added.Count;

    public int progress { get; private set; }

    public void Add()
    {
        Log.Info($"ADD INDEX1 {index}");
        // Each factory is used once on the way up: with three of them, a fourth Add changes
        // nothing.
        if (index < basicMarks.Count)
        {
            added.Add(basicMarks[index]());
            hpBar.AddMarkBot(added[^1]);
        }
        Log.Info($"ADD INDEX2 {index}");
    }

    public void Remove()
    {
        Log.Info($"REMOVE INDEX1 {index}");
        if (index > 0)
        {
            // The bar lets go of the newest mark before the list forgets it.
            hpBar.RemoveMarkBot(added[^1]);
            added.RemoveAt(index - 1);
        }
        Log.Info($"REMOVE INDEX2 {index}");
    }

    public void AddProgress()
    {
        if (progressMarks != null)
            return;
        hpBar.AddMark(progressMarks = new(steps: 5));
        progressMarks.SetProgress(0);
    }

    public void RemoveProgress()
    {
        if (progressMarks != null)
            hpBar.RemoveMark(progressMarks);
    }

    /// <summary>What is no number changes nothing.</summary>
    public void UpdateProgress()
    {
        // A missing input field counts as no number too.
        if (!int.TryParse(progressInput?.Text, out var step))
            return;
        progress = step;
        setProgress();
    }

    /// <summary>
    /// Without a step mark the number is merely kept; a mark added later starts at 0 until this is
    /// called again.
    /// </summary>
    public void setProgress() => progressMarks.OrNull()?.SetProgress(progress);

    /// <summary>Full after a second. Another press begins anew.</summary>
    public void AddProgressFill()
    {
        // The old clock goes first, since the field holds one mark and the old one would be out of
        // reach afterwards.
        RemoveProgressFill();
        hpBar.AddMark(progressMarkFill = new());
        progressMarkFill.SetTime(1, stays: true);
    }

    public void RemoveProgressFill()
    {
        if (progressMarkFill != null)
            hpBar.RemoveMark(progressMarkFill);
    }
}
