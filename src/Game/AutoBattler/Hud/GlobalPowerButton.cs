using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>A power with its uses left. It is fired by pulling it onto the field, or by a press on it and another one there.</summary>
public sealed class GlobalPowerButton : GlobalPowerDrag
{
    const float reach = 3.6f, told = 2;

    static readonly Surface back = new()
    {
        Fill = 0x6A5AA8, FillBelow = 0x443A78, Corner = 41, Edge = 0xB8A8F0, EdgeWidth = 3, Lip = 0x241C44, LipHeight = 4, Shadow = 7, ShadowDrop = 3,
    };

    readonly GlobalPower power;
    readonly Image image;
    readonly Label label;

    public GlobalPowerButton(BattleGUI gui, GlobalPower power)
        : this(gui, power, new Image(Pictures.Find($"battle_{power.Type}")) { Dock = Dock.Fill, Margin = 13, PassesPointer = true }) { }

    GlobalPowerButton(BattleGUI gui, GlobalPower power, Image image) : base(gui, image, reach)
    {
        (this.power, this.image) = (power, image);
        Name = $"power {power.Type}";
        Back = back;
        Children =
        [
            image,
            new Label("")
            {
                Dock = Dock.TopRight, Position = new(4, 2), MinSize = new(28, 26), Align = Align.Centre, Back = Theme.Pill with { Fill = Theme.Ground },
                PassesPointer = true, Style = Theme.Number with { Size = 18 },
            }.As(out label),
        ];
        Clicked = Press;
    }

    public override bool IsPowerActive => power.IsPowerActive;

    public override void Refresh()
    {
        var isSpent = power.Locked || power.Capacity == 0;
        image.IsGrey = isSpent;
        Alpha = isSpent ? 0.6f : 1;
        label.SetActive(!isSpent);
        label.Text = $"{power.Capacity}";
    }

    protected override void Use(Vector3 point)
    {
        if (point == default || !power.Fire(point))
            this.Refuse();
    }

    /// <summary>A locked one tells when it opens.</summary>
    void Press()
    {
        if (power.Locked)
            HoverDescriptionSystem.On(Canvas!).Describe(this,
                string.Format(Localization.Localize("booster_unlocked_desc"), AccountUserLoginData.Instance.GlobalPowerUnlockingLevel(power.Type)), 0, told);
        else if (IsPowerActive)
            TakeUp();
        else
            this.Refuse();
    }
}
