/*
 * Holds the GLSL source that ShaderProgram hands to the graphics card, as constant strings joined
 * from a version line, shared blocks and a main of their own. A vertex text and a fragment text
 * fit together when the names and types of their outs and ins agree, so a rename must be made on
 * both sides. Figures and pieces fetch their placement from a table texture, while still things
 * and water come with world positions in their vertices. Ground and water leave in the picture's
 * alpha how much shadow they can still take, and the flattened shadows drawn afterwards use it up
 * through the blending in Pipeline.
 */
namespace Window;

/// <summary>The programs of the graphics card that make the look of the world.</summary>
internal static class Shaders
{
    /// <summary>
    /// GLSL accepts nothing but blanks and comments before the version directive, so each complete
    /// text has to start with this and the shared blocks must not contain it. The line break
    /// belongs to it, because a directive reaches to the end of its line and would otherwise
    /// swallow the first declaration.
    /// </summary>
    private const string Version = "#version 330\n";

    /// <summary>Sun, sky and bounce. Colours are squared before light is added, so shade turns mauve and never grey.</summary>
    private const string Light = """
        uniform vec3 sunDirection;
        uniform vec3 sun;
        uniform vec3 sky;
        uniform vec3 bounce;
        uniform float lamps;
        uniform mat4 sunMatrix;
        uniform sampler2D sunPicture;
        uniform vec4 aboveArea;
        uniform sampler2D abovePicture;

        float sunlight(vec3 point)
        {
            vec3 place = (sunMatrix * vec4(point, 1.0)).xyz * .5 + .5;
            if (place.x < 0.0 || place.y < 0.0 || place.x > 1.0 || place.y > 1.0 || place.z > 1.0)
                return 1.0;
            vec2 depth = textureLod(sunPicture, place.xy, 0.0).rg;
            // Beyond the map's far end nothing can throw a shadow that the map knows.
            float behind = min(place.z, 1.0) - depth.r;
            if (behind <= 0.0)
                return 1.0;
            float spread = max(depth.g - depth.r * depth.r, 2e-6);
            return clamp((spread / (spread + behind * behind) - .30) / .62, 0.0, 1.0);
        }

        vec4 above(vec3 point)
        {
            vec2 place = (point.xz - aboveArea.xy) * aboveArea.zw;
            if (place.x < 0.0 || place.y < 0.0 || place.x > 1.0 || place.y > 1.0)
                return vec4(0.0);
            return textureLod(abovePicture, place, 0.0);
        }

        float corners(vec4 seenFromAbove, float height)
        {
            return 1.0 - .62 * clamp((seenFromAbove.r * 3.0 - height) / 1.7, 0.0, 1.0);
        }

        vec3 lit(vec3 colour, vec3 normal, float ao, float v, float lamplight)
        {
            vec3 a = colour * colour;
            vec3 ambient = a * mix(bounce, sky, normal.y * .5 + .5);
            vec3 direct = a * sun * max(dot(normal, sunDirection), 0.0);
            vec3 lampColour = vec3(.72, .52, .30) * lamps * lamplight;
            vec3 shown = sqrt(ambient * ao + direct * v * mix(1.0, ao, .35) + a * lampColour);
            float grey = dot(shown, vec3(.299, .587, .114));
            return clamp(mix(vec3(grey), shown, 1.14), 0.0, 1.0);
        }

        vec3 glowing(vec3 colour, float alpha, vec3 shown)
        {
            float glow = step(.965, alpha) * step(alpha, .99) * lamps;
            return mix(shown, vec3(1.0, .93, .66), glow);
        }

        """;

    /// <summary>
    /// The numbers must match the order in which the mesh's arrays are bound. What place and
    /// colour.a carry depends on the program: for water they hold shore distances and the share of
    /// beach, for figures a part number and a mark for clothes, for pieces a piece number, the
    /// distance from a flag's pole and a mark for flags or glowing paint. A mesh built for one
    /// program therefore can't simply be drawn with another.
    /// </summary>
    private const string Attributes = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 place;
        layout(location = 2) in vec3 normal;
        layout(location = 3) in vec4 colour;

        """;

    /// <summary>
    /// Positions are already in the world, so there is no matrix for the single object. The point
    /// is passed on untransformed because sunlight and above look it up in world coordinates.
    /// Mixing normals between corners shortens them, which is why the fragment side normalises
    /// facing again.
    /// </summary>
    public const string StillVertex = Version + Attributes + """
        uniform mat4 view;
        out vec3 point;
        out vec3 facing;
        out vec4 paint;
        void main()
        {
            point = position;
            facing = normal;
            paint = colour;
            gl_Position = view * vec4(position, 1.0);
        }
        """;

    /// <summary>Alpha keeps how much sun a moving thing's shadow can still take away here.</summary>
    public const string StillFragment = Version + Light + """
        in vec3 point;
        in vec3 facing;
        in vec4 paint;
        out vec4 shown;
        void main()
        {
            vec3 n = normalize(facing);
            float v = sunlight(point + n * .1);
            vec4 seen = above(point);
            vec3 result = lit(paint.rgb, n, corners(seen, point.y), v, seen.g * clamp(1.3 - point.y * .3, 0.0, 1.0));
            shown = vec4(glowing(paint.rgb, paint.a, result), .42 * v);
        }
        """;

    /// <summary>Only depth is written.</summary>
    public const string SunFragment = Version + """
        void main()
        {
        }
        """;

    /// <summary>
    /// Fills the red channel that corners reads from the picture taken from above. The division by
    /// 3 here and the factor 3 there must stay equal, and anything higher than 3 counts as 3. A top
    /// at 1.5 is stored as .5; a ground point at height 0 beneath it then gets 1 - .62 * (1.5 /
    /// 1.7), about .45 of its ambient light. Green starts at 0, ready for the lamps.
    /// </summary>
    public const string HeightFragment = Version + """
        in vec3 point;
        in vec3 facing;
        in vec4 paint;
        out vec4 shown;
        void main()
        {
            shown = vec4(clamp(point.y / 3.0, 0.0, 1.0), 0.0, 0.0, 1.0);
        }
        """;

    /// <summary>One triangle larger than the picture.</summary>
    public const string WholeVertex = Version + """
        out vec2 place;
        void main()
        {
            place = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
            gl_Position = vec4(place * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    /// <summary>Each reading lies between two points and mixes them: eight points for four readings.</summary>
    public const string BlurFragment = Version + """
        in vec2 place;
        uniform sampler2D picture;
        uniform vec2 stride;
        out vec4 shown;
        vec4 both(float at)
        {
            return textureLod(picture, place + stride * at, 0.0) + textureLod(picture, place - stride * at, 0.0);
        }
        void main()
        {
            shown = both(.938) * .3595 + both(2.821) * .1405;
        }
        """;

    /// <summary>The blur's first pass over depths: their mean and the mean of their squares tell how uneven they are.</summary>
    public const string SpreadFragment = Version + """
        in vec2 place;
        uniform sampler2D picture;
        uniform vec2 stride;
        out vec4 shown;
        vec2 one(float at)
        {
            float depth = textureLod(picture, place + stride * at, 0.0).r;
            return vec2(depth, depth * depth);
        }
        void main()
        {
            vec2 sum = (one(.5) + one(-.5)) * .2021 + (one(1.5) + one(-1.5)) * .1574 + (one(2.5) + one(-2.5)) * .0955 + (one(3.5) + one(-3.5)) * .0450;
            shown = vec4(sum, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Turns a place in the picture back into a ground position, the reverse of what above does, so
    /// both need the same area. With lamp.xy as the centre and lamp.z as the radius, light falls
    /// from 1 to 0 at the rim: halfway out it is (1 - .25) squared, about .56. Red and alpha are 0
    /// so that a blend like Pipeline.Multiplied adds the light and leaves the heights alone;
    /// Pipeline.Additive would multiply it by that alpha and add nothing.
    /// </summary>
    public const string LampFragment = Version + """
        in vec2 place;
        uniform vec4 area;
        uniform vec3 lamp;
        out vec4 shown;
        void main()
        {
            vec2 away = (place / area.zw + area.xy - lamp.xy) / lamp.z;
            float light = clamp(1.0 - dot(away, away), 0.0, 1.0);
            shown = vec4(0.0, light * light, 0.0, 0.0);
        }
        """;

    /// <summary>
    /// Copies a section of a picture together with its depths, so that things drawn later are
    /// hidden correctly by what the picture shows. Here part.xy is the section's corner and part.zw
    /// its size: with (.25, .25, .5, .5), place (1, 0) reads (.75, .25). Without the written depth,
    /// the whole copy would lie at the flat depth of its triangle. A positive further pushes the
    /// copy back, so geometry at the same depth wins over it. Depth is written only while the depth
    /// test is on.
    /// </summary>
    public const string CopyFragment = Version + """
        in vec2 place;
        uniform sampler2D picture;
        uniform sampler2D depths;
        uniform vec4 part;
        uniform float further;
        out vec4 shown;
        void main()
        {
            vec2 at = place * part.zw + part.xy;
            shown = textureLod(picture, at, 0.0);
            gl_FragDepth = min(textureLod(depths, at, 0.0).r + further, 1.0);
        }
        """;

    /// <summary>
    /// The cells of light run along x - z and x + z, and across is the picture's left-to-right
    /// direction expressed in those axes. If the view's right is world (1, -1) in x and z, this
    /// gives (2, 0), normalised to (1, 0), and the arcs need no turning. It depends on the view
    /// alone and is the same at each corner, hence flat on both sides.
    /// </summary>
    public const string WaterVertex = Version + Attributes + """
        uniform mat4 view;
        out vec3 point;
        out vec3 shore;
        // From left to right through the picture, along the axes of the cells in which light plays.
        flat out vec2 across;
        void main()
        {
            point = position;
            shore = vec3(place, colour.a);
            across = normalize(vec2(view[0][0] - view[2][0], view[0][0] + view[2][0]));
            gl_Position = view * vec4(position, 1.0);
        }
        """;

    /// <summary>
    /// Here d is the distance from the shore, which sets the colour steps at 7 and 26, and s runs
    /// along it. The offset inside a cell is multiplied by size before it is turned and divided
    /// afterwards, because turning in stretched cell units would skew the arcs. Cells whose luck is
    /// below .42 stay dark, and arcs begin only 6 to 10 from the shore. At a wall, where beach is
    /// 0, foam reaches .11 to .23; on a beach a second line also travels from 5 to .6 in 11 units
    /// of time. Shaded water keeps .45 of the sun.
    /// </summary>
    public const string WaterFragment = Version + Light + """
        in vec3 point;
        in vec3 shore;
        flat in vec2 across;
        uniform float time;
        out vec4 shown;

        float chance(vec2 cell)
        {
            return fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
        }

        void main()
        {
            float d = shore.x;
            float s = shore.y;
            vec3 colour = mix(vec3(.361, .871, .831), vec3(.129, .659, .800), smoothstep(0.0, 7.0, d));
            colour = mix(colour, vec3(.090, .490, .722), smoothstep(7.0, 26.0, d));
            float w = .5 * sin(.35 * s + .5 * time) + .3 * sin(.83 * s - .7 * time);

            // Small arcs of light, each in a cell of its own, come and go.
            const vec2 size = vec2(8.5, 5.0);
            vec2 grid = vec2(point.x - point.z, point.x + point.z) * .7071 / size;
            grid.x += step(1.0, mod(floor(grid.y), 2.0)) * .5;
            vec2 cell = floor(grid);
            vec2 inside = fract(grid) - .5;
            float luck = chance(cell);
            inside += (vec2(chance(cell + 7.1), chance(cell + 3.7)) - .5) * .35;
            // When the view turns, the cells stay where they are, and each arc turns in its own.
            inside *= size;
            inside = vec2(dot(inside, across), across.x * inside.y - across.y * inside.x) / size;
            float arc = abs(inside.y + inside.x * inside.x * .9 - .05) * 5.0;
            float age = fract(time * .11 + luck);
            // Seen from aside, its cell is narrower.
            float width = (.27 - .08 * abs(across.y)) * sin(age * 3.1416);
            float line = (1.0 - smoothstep(.09, .17, arc)) * (1.0 - smoothstep(width * .8, width, abs(inside.x)));
            colour = mix(colour, vec3(.45, .86, .95), line * step(.42, luck) * .62 * smoothstep(6.0, 10.0, d));

            // Waves run up a beach, but only lap at a wall.
            float beach = shore.z;
            float foam = 1.0 - smoothstep(0.0, .12, d - mix(.17 + .06 * sin(.9 * time), .55 + .35 * sin(.9 * time) + .35 * w, beach));
            float age2 = fract(time / 11.0);
            float second = mix(5.0, .6, age2) + w * .8;
            float broken = smoothstep(-.25, .0, sin(s * .31 + 2.0 * sin(s * .07)) + .35);
            float thin = .17 * smoothstep(0.0, .12, age2) * smoothstep(1.0, .85, age2);
            foam = max(foam, (1.0 - smoothstep(thin * .7, thin + .04, abs(d - second))) * broken * .9 * beach * step(.01, thin));
            colour = mix(colour, vec3(1.0), foam);

            float v = sunlight(point + vec3(0.0, .1, 0.0));
            vec3 a = colour * colour;
            float up = sunDirection.y;
            vec3 full = vec3(.50, .48, .59) + vec3(.69, .69, .55) * up;
            vec3 now = (sky + sun * up * mix(.45, 1.0, v)) / full;
            shown = vec4(sqrt(a * now), .42 * v);
        }
        """;

    /// <summary>Each cloud lies flat on the ground. At one end of a square that is larger than any view it goes, and at the other it comes back.</summary>
    public const string CloudVertex = Version + """
        const float square = 280.0;
        const vec2 windASecond = vec2(1.7, .5);
        const vec2 corners[6] = vec2[](vec2(0.0), vec2(1.0, 0.0), vec2(1.0), vec2(0.0), vec2(1.0), vec2(0.0, 1.0));
        uniform mat4 view;
        uniform float time;
        out vec2 at;
        out float seen;
        void main()
        {
            float number = float(gl_InstanceID);
            // Steps of the golden ratio spread them without a pattern.
            vec2 middle = mod(vec2(number * .618, number * .1) * square + windASecond * time, square) - square / 2.0;
            vec2 fromEdge = square / 2.0 - abs(middle);
            seen = clamp(min(fromEdge.x, fromEdge.y) / 20.0, 0.0, 1.0);
            at = corners[gl_VertexID];
            vec2 point = middle + (at - .5) * vec2(2.0, 1.0) * (34.0 + 9.0 * mod(number, 3.0));
            gl_Position = view * vec4(point.x, 0.0, point.y, 1.0);
        }
        """;

    /// <summary>
    /// Only the alpha of the shape is read; the colour is fixed and not multiplied, so it needs a
    /// blend by source alpha such as Pipeline.Alpha. The factor seen hides the jump from one end of
    /// the square to the other: a cloud whose middle is 10 from the edge has half its strength, and
    /// at the edge it is gone before it reappears opposite.
    /// </summary>
    public const string CloudFragment = Version + """
        uniform sampler2D shape;
        uniform float strength;
        in vec2 at;
        in float seen;
        out vec4 shown;
        void main()
        {
            shown = vec4(.16, .16, .36, strength * seen * textureLod(shape, at, 0.0).a);
        }
        """;

    /// <summary>
    /// Each figure owns one row, and gl_InstanceID starts at 0 in each draw, so first says where
    /// this draw's figures begin: with first 10, instance 3 reads row 13. Columns 0 to 35 hold
    /// three cells for each body part, with the turned axes in xyz and the position spread over the
    /// three w; part 2 reads columns 6 to 8. Columns 36 to 40 are clothes and 41 is the foot, so
    /// part numbers must stay below 12.
    /// </summary>
    private const string FigureTable = """
        uniform sampler2D table;
        uniform int first;
        vec4 cell(int column) { return texelFetch(table, ivec2(column, first + gl_InstanceID), 0); }

        """;

    /// <summary>Only what needs the vertex is done here: without a graphics card, this part runs on one core.</summary>
    public const string FigureVertex = Version + Attributes + FigureTable + """
        uniform mat4 view;
        uniform vec2 hem;
        out vec3 facing;
        out vec4 paint;
        out float height;
        flat out int row;
        void main()
        {
            int part = int(place.x) * 3;
            vec4 x = cell(part), y = cell(part + 1), z = cell(part + 2);
            vec3 point = x.xyz * position.x + y.xyz * position.y + z.xyz * position.z + vec3(x.w, y.w, z.w);
            facing = x.xyz * normal.x + y.xyz * normal.y + z.xyz * normal.z;
            paint = colour;
            height = point.y;
            row = first + gl_InstanceID;
            gl_Position = view * vec4(point + facing * hem.x, 1.0);
            gl_Position.z += hem.y;
        }
        """;

    /// <summary>
    /// Alpha bytes 10 to 14 mark clothes and choose columns 36 to 40, so byte 12 reads column 38;
    /// other bytes keep the vertex colour. A dress with alpha 0 is not worn, and its geometry is
    /// discarded. Red then serves as a shade instead of a colour: .25 gives the dress at half
    /// brightness, .75 the full dress mixed half with cream. Sun and lamplight are looked up once
    /// from the foot, so a shadow's edge darkens the whole figure evenly instead of cutting through
    /// it.
    /// </summary>
    public const string FigureFragment = Version + Light + """
        uniform sampler2D table;
        uniform float cover;
        in vec3 facing;
        in vec4 paint;
        in float height;
        flat in int row;
        out vec4 shown;
        void main()
        {
            int worn = int(paint.a * 255.0 + .5) - 10;
            vec3 own = paint.rgb;
            if (worn >= 0 && worn < 5)
            {
                vec4 dress = texelFetch(table, ivec2(36 + worn, row), 0);
                if (dress.a == 0.0)
                    discard;
                own = mix(dress.rgb * min(paint.r * 2.0, 1.0), vec3(1.0, .98, .84), max(paint.r * 2.0 - 1.0, 0.0));
            }
            vec3 foot = texelFetch(table, ivec2(41, row), 0).xyz;
            float ao = mix(.80, 1.0, clamp((height - foot.y) / 1.1, 0.0, 1.0));
            shown = vec4(lit(own, normalize(facing), ao, sunlight(foot + vec3(0.0, .9, 0.0)), above(foot).g), cover);
        }
        """;

    /// <summary>A body flattened along the sun's rays.</summary>
    public const string FigureShadowVertex = Version + Attributes + FigureTable + """
        uniform mat4 view;
        uniform vec3 sunDirection;
        void main()
        {
            int part = int(place.x) * 3;
            vec4 x = cell(part), y = cell(part + 1), z = cell(part + 2);
            vec3 point = x.xyz * position.x + y.xyz * position.y + z.xyz * position.z + vec3(x.w, y.w, z.w);
            float ground = cell(41).y + .04;
            point -= sunDirection * (max(point.y - ground, 0.0) / sunDirection.y);
            gl_Position = view * vec4(point.x, ground, point.z, 1.0);
        }
        """;

    /// <summary>
    /// Meant for a blend like Pipeline.UseUpTargetAlpha, where the picture's alpha and not this one
    /// decides how strongly the colour covers. Sunlit ground with .42 takes 42 percent of it and is
    /// left with 0, so a second shadow on the same spot changes nothing. Ground already in the
    /// shade of still things holds 0 from the start.
    /// </summary>
    public const string ShadowFragment = Version + """
        out vec4 shown;
        void main()
        {
            shown = vec4(.231, .145, .243, 0.0);
        }
        """;

    private const string PieceTable = """
        uniform sampler2D table;
        vec4 cell(int piece, int row) { return texelFetch(table, ivec2((piece & 63) * 4 + row, piece >> 6), 0); }

        """;

    /// <summary>
    /// Adding .5 before the cut to int rounds, so a number that arrives slightly below its whole
    /// value still finds its own piece. An alpha byte of 240 marks a flag, and place.y is then the
    /// distance from the pole: at 0 the cloth stays fixed, at 1 it swings up to .11 and .16. The
    /// wave is added before the piece is turned, so it follows the flag's own axes, and the pole's
    /// position in the phase keeps flags in different places out of step. The tint leaves alpha
    /// alone, since that would destroy the marks.
    /// </summary>
    public const string PieceVertex = Version + Attributes + PieceTable + """
        uniform mat4 view;
        uniform float time;
        out vec3 facing;
        out vec4 paint;
        out vec3 point;
        flat out vec4 middle;
        void main()
        {
            int piece = int(place.x + .5);
            vec4 x = cell(piece, 0), y = cell(piece, 1), z = cell(piece, 2), tint = cell(piece, 3);
            vec3 from = position;
            vec3 turned = normal;
            if (abs(colour.a * 255.0 - 240.0) < 1.5)
            {
                // Flags wave more the further they hang from the pole.
                vec3 pole = vec3(x.w, y.w, z.w);
                float phase = 5.5 * time - 1.15 * (pole.x - pole.z) - 2.3 * place.y;
                from.y += sin(phase) * .11 * place.y;
                from.z += cos(phase) * .16 * place.y;
                turned = normalize(turned + vec3(-cos(phase) * .45, .25 * sin(phase), 0.0) * min(place.y, 1.0));
            }
            point = x.xyz * from.x + y.xyz * from.y + z.xyz * from.z + vec3(x.w, y.w, z.w);
            facing = x.xyz * turned.x + y.xyz * turned.y + z.xyz * turned.z;
            paint = vec4(colour.rgb * tint.rgb, colour.a);
            middle = vec4(x.w, y.w + 1.0, z.w, tint.w);
            gl_Position = view * vec4(point, 1.0);
        }
        """;

    /// <summary>
    /// The sun is asked once for each piece, at a point 1 above its origin, so a piece is lit or
    /// shaded as a whole. Lamplight is full up to height 1 and fades to nothing at about 4.3. Paint
    /// with an alpha byte from 247 to 252 glows as lamps rises, which leaves the flags' 240 out.
    /// The written alpha of 0 means that flattened shadows blended by the target's alpha do not
    /// darken pieces.
    /// </summary>
    public const string PieceFragment = Version + Light + """
        in vec3 facing;
        in vec4 paint;
        in vec3 point;
        flat in vec4 middle;
        out vec4 shown;
        void main()
        {
            float ao = mix(.74, 1.0, clamp((point.y - middle.w) / 1.2, 0.0, 1.0));
            vec3 result = lit(paint.rgb, normalize(facing), ao, sunlight(middle.xyz), above(point).g * clamp(1.3 - point.y * .3, 0.0, 1.0));
            shown = vec4(glowing(paint.rgb, paint.a, result), 0.0);
        }
        """;

    /// <summary>
    /// Slides each point against the sun's direction until it meets the ground. With the sun at
    /// (.6, .8, 0), a point 2 above the ground moves by 2 / .8 = 2.5 directions, so 1.5 sideways.
    /// Points below the ground don't slide and are only lifted to it. The .04 keeps the shadow from
    /// fighting with the ground for the same depth. The sun must stand above the horizon, as the
    /// division needs a positive sunDirection.y, and shadows grow very long when it is small.
    /// </summary>
    public const string PieceShadowVertex = Version + Attributes + PieceTable + """
        uniform mat4 view;
        uniform vec3 sunDirection;
        void main()
        {
            int piece = int(place.x + .5);
            vec4 x = cell(piece, 0), y = cell(piece, 1), z = cell(piece, 2);
            float ground = cell(piece, 3).w + .04;
            vec3 point = x.xyz * position.x + y.xyz * position.y + z.xyz * position.z + vec3(x.w, y.w, z.w);
            point -= sunDirection * (max(point.y - ground, 0.0) / sunDirection.y);
            gl_Position = view * vec4(point.x, ground, point.z, 1.0);
        }
        """;

    /// <summary>
    /// Here place is the object's matrix, not a vertex value as in the shared attributes, because
    /// these meshes come in their own coordinates. The brackets make the card multiply a vector
    /// twice instead of first multiplying two matrices for each vertex. Location 2 is left out
    /// since no light is reckoned, but colour must stay at 3.
    /// </summary>
    public const string MaterialVertex = Version + """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 corner;
        layout(location = 3) in vec4 colour;
        uniform mat4 view;
        uniform mat4 place;
        out vec2 at;
        out vec4 paint;
        void main()
        {
            at = corner;
            paint = colour;
            gl_Position = view * (place * vec4(position, 1.0));
        }
        """;

    /// <summary>White and opaque.</summary>
    public const string WholeFragment = Version + """
        out vec4 shown;
        void main()
        {
            shown = vec4(1.0);
        }
        """;

    /// <summary>For materials without a shader of their own: picture times colours, no light.</summary>
    public const string MaterialFragment = Version + """
        in vec2 at;
        in vec4 paint;
        uniform sampler2D _MainTex;
        uniform float hasPicture;
        uniform sampler2D lightMap;
        uniform vec4 lightMapPlace;
        uniform float hasLightMap;
        uniform float cut;
        uniform vec4 tint;
        out vec4 shown;
        void main()
        {
            shown = paint * tint * mix(vec4(1.0), texture(_MainTex, at), hasPicture);
            shown.rgb *= mix(vec3(1.0), texture(lightMap, at * lightMapPlace.xy + lightMapPlace.zw).rgb, hasLightMap);
            if (shown.a < cut)
                discard;
        }
        """;

    /// <summary>
    /// Colours arrive already multiplied, so alpha tells fire from smoke: light that is only added
    /// has alpha 0 and keeps its colour, while opaque smoke with alpha 1 takes the daylight in
    /// full. At alpha .5 and a daylight of .4 the factor is .7. The corner runs from the middle
    /// outwards, and the fragment side fades the shape as its length nears 1; bands keep corner.x
    /// at 0, which also spares them the darker underside of puffs.
    /// </summary>
    public const string EffectVertex = Version + """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 place;
        layout(location = 3) in vec4 colour;
        uniform mat4 view;
        uniform vec3 daylight;
        out vec2 corner;
        out vec4 paint;
        void main()
        {
            corner = place;
            // Smoke and dust darken with the day, fire does not.
            paint = vec4(colour.rgb * mix(vec3(1.0), daylight, colour.a), colour.a);
            gl_Position = view * vec4(position, 1.0);
        }
        """;

    /// <summary>Round puffs and straight bands; colours come multiplied, so light and smoke share a call.</summary>
    public const string EffectFragment = Version + """
        in vec2 corner;
        in vec4 paint;
        out vec4 shown;
        void main()
        {
            float round = 1.0 - smoothstep(.80, 1.0, dot(corner, corner));
            // Puffs are a little darker below, like the rest of the toy world.
            float shade = mix(1.0, .90 + .12 * corner.y, step(.001, abs(corner.x)) * paint.a);
            shown = vec4(paint.rgb * shade, paint.a) * round;
        }
        """;
}
