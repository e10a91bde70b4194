using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>One way to play, as a card. Chosen, it stays for a moment while the others leave.</summary>
public sealed class ChooseGameButton : Button
{
    internal const float Wide = 300, Tall = 184;

    const float stays = 0.8f, leaves = 0.35f;

    readonly Action onClickAction;
    readonly string about;
    readonly Label note;
    readonly Row pay;
    readonly Element shade;
    readonly Surface face;
    bool buttonEnabled = true, isLocked;
    string? locked;

    internal ChooseGameButton(GameModeType mode, string picture, (Colour Above, Colour Below) tone, Action chosen)
    {
        face = new()
        {
            Fill = tone.Above.Lighter(0.1f), FillBelow = tone.Below.Lighter(0.08f), Corner = 20, Edge = tone.Above.Lighter(0.45f), EdgeWidth = 2,
            Lip = tone.Below.Darker(0.4f), LipHeight = 6, Shadow = 12, ShadowDrop = 5
        };
        Name = mode.ToString();
        onClickAction = chosen;
        Back = face;
        Clicked = OnClickDelayed;
        about = $"about_{mode}";
        Children =
        [
            new Image(Pictures.Find(picture)) { Dock = Dock.TopRight, Position = new(4, 14), Size = new(142), PassesPointer = true },
            new Element
            {
                Dock = Dock.Fill, Back = new() { Fill = Theme.Ground.With(0.6f), Corner = 20 }, IsActive = false, PassesPointer = true,
                Children = [new Image(Icons.Lock) { Dock = Dock.TopLeft, Position = new(16, -16), Size = new(40) }],
            }.As(out shade),
            new Row
            {
                Dock = Dock.TopLeft, Position = new(14, -14), Gap = 4, Padding = (6, 2, 10, 2), Back = Theme.Pill, PassesPointer = true, IsActive = false
            }.As(out pay),
            new Column
            {
                Dock = Dock.BottomStrip, Margin = (16, 0, 16, 16), Gap = 2, Align = Align.Start, PassesPointer = true,
                Children =
                [
                    new Label
                    {
                        Key = $"gameMode_{mode}", Width = Wide - 32, Height = 34, Fits = true, Overflow = Overflow.Run,
                        Style = Theme.Heading with { Size = 26, Outline = 0.1f }
                    },
                    new Label
                    {
                        Key = about, Width = Wide - 32, Height = 42, Fits = true, Style = Theme.Body with { Size = 16, LineHeight = 1.1f }
                    }.As(out note),
                ],
            },
        ];
    }

    /// <summary>Coins that wait there.</summary>
    internal void Pays(int coins)
    {
        pay.SetActive(coins > 0);
        pay.Children = [new Image(Pictures.Find("soft")) { Size = new(24) }, new Label($"+{Localization.Number(coins)}") { Style = Theme.Number with { Size = 18 } }];
    }

    /// <summary>The player has chosen this one.</summary>
    internal Action? Chosen { get; set; }

    /// <summary>Says why it can't be played; null opens it.</summary>
    internal void Lock(string? key, params object[] values)
    {
        locked = key;
        Say(key, values);
    }

    internal void Ban(int seconds)
    {
        if (locked is null && (isLocked || seconds > 0))
            Say(seconds > 0 ? $"{Localization.Localize("bannedLabel")}\n{TimeUtils.ConvertSecToMin(seconds)}" : null);
    }

    void Say(string? why, params object[] values)
    {
        isLocked = why is not null;
        shade.SetActive(isLocked);
        (note.Key, note.Values) = (why ?? about, isLocked && values.Length > 0 ? values : null);
    }

    /// <summary>Comes into view after those before it.</summary>
    internal void Appear(float after)
    {
        (buttonEnabled, Scale) = (true, Vector2.One);
        this.PopIn(after);
    }

    internal void ShreadButton()
    {
        buttonEnabled = false;
        this.Animate(leaves, share => (Alpha, Scale) = (1 - share, new Vector2(1 - 0.4f * share)), Ease.In);
    }

    void OnClickDelayed()
    {
        if (!buttonEnabled)
            return;
        if (isLocked)
        {
            this.Refuse();
            if (locked is null)
                Hints.TellUnder("bannedMessageTitle", this, "bannedMessageDescription");
            return;
        }
        buttonEnabled = false;
        Chosen?.Invoke();
        this.Thank();
        this.Animate(stays, _ => { }, Ease.Linear, onClickAction);
    }
}
