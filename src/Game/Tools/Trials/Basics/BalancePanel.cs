/*
 * Shows a table with a row for each kind of figure and works out its growth on request. A row's
 * button calls showCalculator, which reads the three input fields of that row, lets Growth compute
 * the levels and hands them to the CalculatorView. The typed text is the sole state: it is parsed
 * again at each press, and saving checks it without storing it.
 */
using System.Globalization;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>How a figure of a hero grows from level to level, for whoever tunes it: a value, what is added, and by how much that grows.</summary>
public sealed class BalancePanel : Column
{
    public enum TipeOfCalculator { speed, health, armor, deffaultAttack, attack1, attack2 }

    /// <summary>
    /// Matches the twelve labels of CalculatorView; setNumbers pairs the two lists and drops what
    /// is left over in the longer one.
    /// </summary>
    const int levels = 12;
    const float width = 90;

    readonly Dictionary<TipeOfCalculator, (InputField Value, InputField Base, InputField Multi)> fields = [];

    public BalancePanel()
    {
        Width = 620;
        Gap = Theme.GapSmall;
        Padding = Theme.Gap;
        Back = Theme.Panel;
        Children =
        [
            new Row { Gap = Theme.GapSmall, Children = [Head("Growth", 150), Head("Value", width), Head("Base", width), Head("Factor", width)] },
        ];
        foreach (var kind in Enum.GetValues<TipeOfCalculator>())
        {
            var isArmour = kind == TipeOfCalculator.armor;
            // The same three fields go into the dictionary, for reading later, and into the row,
            // for typing.
            var (value, start, multi) = fields[kind] = (Field($"{kind}L", isArmour ? "100" : "0"), Field($"{kind}BaseL", isArmour ? "1" : "0"),
                Field($"{kind}MultiL", isArmour ? "0.5" : "0"));
            Put(new Row
            {
                Gap = Theme.GapSmall,
                Children = [new Label($"{kind}") { Style = Theme.Body, Width = 150 }, value, start, multi, new ButtonCalculator(this, kind)],
            });
        }
        Put(calculator = new CalculatorView { Clicked = hideCalculator });
        Put(new Row
        {
            Gap = Theme.GapSmall,
            Children =
            [
                new Button("Save") { Name = "save", Grow = 1, Clicked = saveParameters },
                new Button("Close") { Name = "close", Grow = 1, Style = Theme.Quiet, Clicked = cancelBalancePanel },
            ],
        });
    }

    public CalculatorView calculator { get; }

    [Page]
    static BalancePanel Example() => new();

    static Label Head(string text, float width) => new(text) { Width = width, Style = Theme.Body };
    static InputField Field(string name, string text) => new() { Name = name, Text = text, Width = width };

    /// <summary>Nothing grows out of what is no number, and the figures of another row would be taken for its own.</summary>
    public void showCalculator(TipeOfCalculator kind)
    {
        var numbers = getCalculationsForPopUp(kind);
        calculator.SetActive(numbers is not null);
        // An empty list leaves the old texts in the labels, which is why the view is hidden in
        // that case.
        calculator.setNumbers(numbers ?? []);
    }

    public void hideCalculator() => calculator.SetActive(false);
    public void cancelBalancePanel() => SetActive(false);

    /// <summary>Checks them; they are kept nowhere.</summary>
    public void saveParameters()
    {
        // One field that can't be read keeps the panel open.
        if (!fields.Values.All(one => Read(one) is not null))
            return;
        if (!GameVars.DEBUG)
            Log.Info("Nije debug!!!");
        SetActive(false);
    }

    public List<float>? getCalculationsForPopUp(TipeOfCalculator kind)
    {
        // A kind without a row gets twelve zeros.
        if (!fields.TryGetValue(kind, out var typed))
            return Growth(0, 0, 0);
        return Read(typed) is var (value, start, multi) ? Growth(value, start, multi) : null;
    }

    /// <summary>
    /// The first level is v + b + b * m; each further one adds m times the distance from v to the
    /// level before. With 100, 1 and 0.5 that is 101.5, so 102, then 103, then 104.5, so 104, then
    /// 106: halves round to the even number, and the rounded level feeds the next. A v of 0 gives
    /// zeros throughout, whatever b and m are.
    /// </summary>
    public static List<float> Growth(float v, float b, float m)
    {
        List<float> grown = [v == 0 ? 0 : MathF.Round(v + b + b * m)];
        while (grown.Count < levels)
            grown.Add(MathF.Round(grown[^1] + m * (grown[^1] - v)));
        return grown;
    }

    /// <summary>
    /// All three numbers or null, so that no growth is computed from half a row.
    /// </summary>
    static (float, float, float)? Read((InputField Value, InputField Base, InputField Multi) typed) =>
        Number(typed.Value) is { } value && Number(typed.Base) is { } start && Number(typed.Multi) is { } multi ? (value, start, multi) : null;

    /// <summary>
    /// The decimal sign is a point in every language: "0.5" and "1e3" are read, "0,5" is refused.
    /// Infinity and NaN parse as floats, so they are sorted out separately.
    /// </summary>
    static float? Number(InputField field) =>
        float.TryParse(field.Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;
}

/// <summary>Shows how its figure grows.</summary>
public sealed class ButtonCalculator : Button
{
    readonly BalancePanel balancePanel;
    readonly BalancePanel.TipeOfCalculator typeOfCalculator;

    public ButtonCalculator(BalancePanel panel, BalancePanel.TipeOfCalculator kind) : base("=")
    {
        (balancePanel, typeOfCalculator) = (panel, kind);
        Name = $"calculate {kind}";
        Clicked = OnClick;
    }

    public void OnClick() => balancePanel.showCalculator(typeOfCalculator);
}

/// <summary>Twelve numbers.</summary>
public sealed class CalculatorView : Grid
{
    public readonly List<Label> calculations = [.. Enumerable.Range(0, 12).Select(_ => new Label("0") { Style = Theme.Body })];

    public CalculatorView()
    {
        Columns = 6;
        Gap = Theme.GapSmall;
        Children = [.. calculations];
        SetActive(false);
    }

    public void setNumbers(List<float> numbers)
    {
        foreach (var (label, number) in calculations.Zip(numbers))
            label.Text = number.ToString(CultureInfo.InvariantCulture);
    }
}
